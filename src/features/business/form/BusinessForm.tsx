import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { townOf, unknownZipcode } from '@/features/accounts/requests'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { SocialLinksForm } from '@/features/people/SocialLinksForm'
import { useOpenStore } from '@/features/people/useOpenStore'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { businessKind } from '../rules/codes'
import { hasPlace, pageRules } from '../rules/pageRules'
import { AboutDialog } from './AboutDialog'
import { useBusinessDraft } from './businessDraftSlice'
import { CategoryField } from './CategoryField'
import { ContactDialog } from './ContactDialog'
import { FormParts } from './FormParts'
import { businessKinds } from './options'
import { PagePicture } from './PagePicture'
import { ProfileTypeField } from './ProfileTypeField'
import { savePage } from './savePage'

export const title = 'Create your page'

export function BusinessForm({ user }: { user: UserRecord }) {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const navigation = useNavigation()
  const openStore = useOpenStore()
  const { draft, onChange, fill } = useBusinessDraft()
  const [dialog, setDialog] = useState<'about' | 'links' | 'contact'>()
  const closeDialog = () => setDialog(undefined)
  useDraftGuard({ text: 'If you leave, all your changes will be lost.', answers: ['ok', 'Cancel'] })

  const leave = () => {
    toast('Congratulations, your business listing is pending review and will go live shortly.', { type: 'success' })
    endFlow('SellerStoreSearch')
  }

  const lookup = useZipLookup({
    // A new page begins with the code of the user's place.
    first: draft.cityid ? undefined : draft.zipcode,
    onPlace: (place) =>
      fill({
        cityid: place?.city_id ?? '',
        stateid: place?.state_id ?? '',
        cityandstate: place ? townOf(place) : '',
      }),
    onUnknown: () => form.tell({ field: 'zipcode', message: unknownZipcode }),
  })
  const isPlaceOpen = lookup.isBusy || lookup.state === 'unanswered'

  const form = useForm({
    draft,
    onChange,
    // While no answer has come about a code, the server will tell whether it has a place.
    rules: (page) => pageRules(isPlaceOpen ? { ...page, cityid: '…', stateid: '…' } : page),
    send: async () => {
      const { ok } = await underLoader(dispatch(savePage()))
      return ok ? { next: leave } : { ok }
    },
  })
  const { field } = form
  const contactErrors = { Email: field('Email').error, fb_messanger: field('fb_messanger').error }

  const setZipcode = (zipcode: string) => {
    field('zipcode').onChange(zipcode)
    lookup.lookUp(zipcode)
  }
  /** Another kind of business usually has another place. */
  const chooseKind = (kind: string) => {
    field('Address').onChange(kind)
    if (hasPlace(kind)) field('addresstxt').onChange('')
    setZipcode('')
  }

  return (
    <Column fill ground="surface">
      <HeaderBar
        title={title}
        hasLongTitle
        hasWideControls
        right={<AppButton kind="header" label="Submit" disabled={form.isBusy} onPress={form.submit} />}
      />
      <KeyboardPage
        pad={0}
        gap={0}
        footer={
          <FormParts
            parts={[
              { icon: 'share', label: 'Social Media', onPress: () => setDialog('links') },
              {
                icon: 'clock',
                label: 'Timing',
                isWrong: !!field('buisnessTime').error,
                onPress: () => navigation.navigate('AddTimeBussiness'),
              },
              {
                icon: 'address-book',
                label: 'Contact',
                isWrong: Object.values(contactErrors).some(Boolean),
                onPress: () => setDialog('contact'),
              },
            ]}
          />
        }
      >
        <PagePicture status={draft.businessStatus} {...field('profile')} />
        <Row justify="between" padX={8} padY={4}>
          <AppButton kind="text" label="About" onPress={() => setDialog('about')} />
          <AppButton kind="text" label="Your public page" onPress={() => openStore(user.user_id, true)} />
        </Row>
        <Column gap={12} padX={16} style={styles.fields}>
          <TextField label="Business Name*" maxLength={200} {...field('shopName')} />
          <CategoryField {...field('store_category')} />
          <SelectField
            label="Select Business Type"
            items={businessKinds}
            {...field('Address')}
            value={draft.Address || ''}
            onChange={chooseKind}
          />
          {hasPlace(draft.Address) && (
            <TextField label="Address" autoComplete="street-address" maxLength={200} {...field('addresstxt')} />
          )}
          {draft.Address !== businessKind.online && (
            <ZipcodeField busy={lookup.isBusy} town={draft.cityandstate} {...field('zipcode')} onChange={setZipcode} />
          )}
          <LinkField label="Website" maxLength={2000} {...field('Website')} />
          <ProfileTypeField {...field('profileType')} />
        </Column>
      </KeyboardPage>
      <AboutDialog visible={dialog === 'about'} onClose={closeDialog} />
      <ContactDialog visible={dialog === 'contact'} errors={contactErrors} onClose={closeDialog} />
      <SocialLinksForm
        dropsTyped
        visible={dialog === 'links'}
        links={draft.links}
        submitLabel="Done"
        onSave={(links) => {
          onChange({ links })
          return { ok: true }
        }}
        onClose={closeDialog}
      />
    </Column>
  )
}

const styles = StyleSheet.create({
  // Lets the last field scroll clear of the toast that tells its error.
  fields: { paddingBottom: 300 },
})
