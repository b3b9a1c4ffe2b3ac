import { refreshUser } from '@/core/session/refreshUser'
import { identityCheck } from '@/core/session/rules'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { usePhotoPicker } from '@/toolkit/ui/media/usePhotoPicker'
import { Text } from '@/toolkit/ui/text/Text'
import { filePart } from '@/toolkit/upload/filePart'
import type { MediaItem } from '@/toolkit/upload/types'
import { getVerified } from '../requests'
import { PhotoBox } from './PhotoBox'

const steps = [
  'Capture your government issued identity document.',
  'Take a picture of your face.',
  'The picture on the selfie and the ID card must match.',
]

/** Asks for the two photos by which the reviewer knows who somebody is. */
export default function VerifyUser(_: ScreenProps<'VerifyUser'>) {
  return useLoginGate() && <IdentityForm />
}

interface Photos {
  document: MediaItem | null
  selfie: MediaItem | null
}

function showProfile() {
  RootNavigation.popToTabs()
  RootNavigation.navigate('profile')
}

function IdentityForm() {
  const dispatch = useAppDispatch()

  const form = useForm({
    initial: { document: null, selfie: null } as Photos,
    rules: ({ document, selfie }) => [
      [!!selfie, 'Please upload your selfie image.', 'selfie', 3000],
      [!!document, 'Please upload government issued identity document.', 'document', 3000],
    ],
    send: async ({ document, selfie }) => {
      if (!document || !selfie) return
      const outcome = await getVerified({ identity: filePart(document), photo: filePart(selfie) })
      // The photos of this or an earlier try may have arrived although the answer was lost: the record tells.
      const { data: record } = await dispatch(refreshUser({ background: true }))
      if (!outcome.ok && identityCheck(record) !== 'pending') return outcome
      toast('Thank you. Provela verification will take up to 48 hours.', { type: 'success', duration: 2000 })
      return { next: showProfile }
    },
  })
  useDiscardGuard(form.hasChanged)

  const documents = usePhotoPicker({ max: 1, onPick: ([photo = null]) => form.set({ document: photo }) })
  const selfies = usePhotoPicker({ max: 1, onPick: ([photo = null]) => form.set({ selfie: photo }) })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Verify Your Identity" />
      <KeyboardPage gap={24} footer={<FormBar label="Submit" busy={form.isBusy} onPress={form.submit} />}>
        <Column gap={4}>
          <Text variant="heading">It takes few minutes.</Text>
          <Text variant="heading">Use your device to:</Text>
        </Column>
        <Column gap={12}>
          {steps.map((step, index) => (
            <Row key={step} gap={8} align="start">
              <Text variant="title">{index + 1}.</Text>
              <Text style={{ flexShrink: 1 }}>{step}</Text>
            </Row>
          ))}
        </Column>
        <Row gap={24} align="start" justify="center">
          <PhotoBox label="Add Document" {...form.field('document')} onPress={documents.openAtOnce} />
          <PhotoBox label="Add Selfie" {...form.field('selfie')} onPress={selfies.takeSelfie} />
        </Row>
      </KeyboardPage>
      {documents.sheet}
    </Column>
  )
}
