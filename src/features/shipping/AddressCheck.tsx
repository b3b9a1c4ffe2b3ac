import { useState } from 'react'
import { readUnderLoader } from '@/core/signals/underLoader'
import { useAppSelector } from '@/core/store/hooks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { AddressOption } from './address/AddressOption'
import { lookUpAddress, type Findings } from './address/lookUpAddress'
import type { PostalAddress, ShippoAddressRecord } from './types'

/** A run that waits for the user's choice. */
interface Question extends Findings {
  answer: (accepted: ShippoAddressRecord | null) => void
  onInvalid?: () => void
}

/**
 * Has a form's address checked by the carriers. `await checkAddress(values)` gives the accepted record, which
 * `postalAddressOf` turns into fields, or null, after which the form stays as it is. The form draws
 * `<AddressCheck question={question} />`.
 */
export function useAddressCheck({ onInvalid }: Pick<Question, 'onInvalid'> = {}) {
  const email = useAppSelector(({ user }) => user.userData?.email)
  const [question, setQuestion] = useState<Question | null>(null)

  const checkAddress = async (address: PostalAddress) => {
    const findings = email === undefined ? null : await readUnderLoader(() => lookUpAddress(address, email))
    if (!findings) return null
    if (findings.isSame) return findings.matching
    if (findings.isInvalid) onInvalid?.()
    const accepted = await new Promise<ShippoAddressRecord | null>((answer) =>
      setQuestion({ ...findings, answer, onInvalid }),
    )
    setQuestion(null)
    return accepted
  }
  return { checkAddress, question }
}

/** Lets the user choose between an address as it was entered and as the carriers write it. */
export const AddressCheck = ({ question }: { question: Question | null }) => question && <Choice {...question} />

const invalid = 'Shipping address is invalid.'

function Choice({ entered, matching, isInvalid, answer, onInvalid }: Question) {
  const [visible, setVisible] = useState(true)
  const [chosen, setChosen] = useState<ShippoAddressRecord | null>(null)
  const [message, setMessage] = useState(isInvalid ? invalid : '')
  const { closeThen, onClosed } = useCloseThen(() => setVisible(false))

  const cancel = () => closeThen(() => answer(null))
  const confirm = () => {
    if (chosen) closeThen(() => answer(chosen.is_complete ? chosen : null))
    else setMessage('Please select an address.')
  }
  const option = (record: ShippoAddressRecord | null) => ({
    record,
    isChosen: record !== null && record === chosen,
    onPress: () => {
      setMessage(matching ? '' : invalid)
      if (matching) setChosen(record)
      else onInvalid?.()
    },
  })

  return (
    <Dialog title="Select Address" visible={visible} onClose={cancel} onClosed={onClosed}>
      <Column gap={16}>
        <Column gap={12} role="radiogroup" aria-label="Address">
          <AddressOption
            title="Entered Address"
            border={entered?.is_complete ? 'text' : 'error'}
            {...option(entered)}
          />
          {matching && <AddressOption title="Matching Address" border="good" {...option(matching)} />}
        </Column>
        {message !== '' && (
          <Text color="error" role="alert">
            {message}
          </Text>
        )}
        {matching ? <AppButton label="Confirm" onPress={confirm} /> : <AppButton label="Cancel" onPress={cancel} />}
      </Column>
    </Dialog>
  )
}
