import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import type { AppDispatch, AppState } from '@/core/store/state'
import { useZipWithTown } from '@/features/accounts/useZipWithTown'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { tellGoingLive, tellSaved } from '@/features/sharing/tellGoingLive'
import { useAfterSave } from '@/features/sharing/useAfterSave'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { addressText } from '@/toolkit/rules/addressText'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CategorySheet } from '@/toolkit/ui/choices/CategorySheet'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TagField } from '@/toolkit/ui/fields/TagField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { getDealCategories } from '../requests'
import { dealPlace } from '../rules/codes'
import { daysLeft } from '../rules/dealDays'
import { detailRules, longestLine, longestLink, offerRules } from '../rules/dealFormRules'
import { DealDays } from './DealDays'
import { useDealDraft } from './dealFormSlice'
import { saveDeal } from './saveDeal'
import { lossOfDeal } from './lossOfDeal'
import { useBusinessOfDeal } from './useBusinessOfDeal'

const places = [
  { label: 'Online', value: dealPlace.online },
  { label: 'In Person', value: dealPlace.inPerson },
  { label: 'Both', value: dealPlace.both },
]

const mostMedia = 5

/** As it was saved: another device may have moved its last day meanwhile. */
const hasEnded = (_: AppDispatch, getState: () => AppState) => {
  const { deals_id, end_date, timezone } = getState().dealForm
  return deals_id !== '' && daysLeft({ exp_date: end_date, timezone }) === 0
}

/** All of a deal but what it offers, which stands behind "More options". */
export function DealForm() {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const navigation = useNavigation()
  const { draft, onChange, fill } = useDealDraft()
  useBusinessOfDeal()
  const [isChoosing, setChoosing] = useState(false)
  const categories = useRequest(() => getDealCategories())
  const isNew = !draft.deals_id

  const leave = () => {
    const isOver = dispatch(hasEnded)
    endFlow('UserDealList')
    if (isOver) tellSaved('deal')
    else tellGoingLive('Deal')
  }
  const afterSave = useAfterSave({ kind: 'deal', isNew, leave })
  useDraftGuard(lossOfDeal)

  const openOffer = () => navigation.navigate('CreateDealMore', { checksFirst: true })
  const form = useForm({
    draft,
    onChange,
    rules: (deal) => [...detailRules(deal, { hasMedia: deal.images.length > 0 }), ...offerRules(deal)],
    elsewhere: {
      option_array: openOffer,
      limit_pur_per_person: openOffer,
      discount_code: openOffer,
      discount_value: openOffer,
    },
    send: async () => {
      const id = await underLoader(dispatch(saveDeal()))
      return id ? { next: () => (dispatch(hasEnded) ? leave() : afterSave.begin(id)) } : { ok: false }
    },
  })
  const { field, set } = form

  const zip = useZipWithTown({ setZipcode: (zipcode) => set({ zipcode }), setTown: fill })
  const setType = (type: string) => {
    if (type === draft.type) return
    set({ type, venue_location: '' })
    zip.change('')
  }

  const isOnline = draft.type === dealPlace.online
  const PlaceField = isOnline ? LinkField : TextField
  const isDone = form.isBusy || afterSave.isSaved
  const footer = (
    <BottomBar>
      <AppButton fill label={isNew ? 'Post Deals' : 'Save Changes'} disabled={isDone} onPress={form.submit} />
      <AppButton
        fill
        kind="secondary"
        label="More options"
        disabled={isDone}
        onPress={() => navigation.navigate('CreateDealMore')}
      />
    </BottomBar>
  )

  return (
    <>
      <KeyboardPage footer={footer}>
        {/* The server puts new media behind those that a stored deal keeps. */}
        <MediaField
          variant="smallStrip"
          max={mostMedia}
          videosBelow={mostMedia}
          newFirst={isNew}
          {...field('images')}
        />
        <TextField label="Deals title*" maxLength={longestLine} {...field('name')} />
        <PickerField
          label="Select Category*"
          icon="chevron-right"
          value={draft.category?.category_name}
          error={field('category').error}
          onPress={() => setChoosing(true)}
        />
        <DealDays
          start_date={draft.start_date}
          end_date={draft.end_date}
          timezone={draft.timezone}
          onChange={set}
          startError={field('start_date').error}
          endError={field('end_date').error}
        />
        <RichTextField label="Description" grows {...field('description')} />
        <SelectField label="Select Type*" items={places} value={draft.type} onChange={setType} />
        <PlaceField
          label={isOnline ? 'Enter Website Link*' : 'Enter Address or specify On-Site/Mobile*'}
          maxLength={isOnline ? longestLink : longestLine}
          {...field('venue_location')}
        />
        {!isOnline && (
          <ZipcodeField
            label="Zipcode*"
            busy={zip.isBusy}
            town={addressText([draft.city, draft.state])}
            {...field('zipcode')}
            onChange={zip.change}
          />
        )}
        <TagField label="Add Keywords for Better Search" maxLength={100} newestFirst {...field('tags')} />
        <TextField label="Enter Business or Venue Name" maxLength={longestLine} {...field('business_name')} />
        <LinkField label="Enter Business Website" maxLength={longestLink} {...field('business_website')} />
      </KeyboardPage>

      <CategorySheet
        title="Select Category"
        emptyText="No Category found."
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        request={categories}
        items={categories.data ?? []}
        marked={draft.category ? [draft.category.category_id] : []}
        onPick={(category) => set({ category })}
      />
      {afterSave.overlays}
    </>
  )
}
