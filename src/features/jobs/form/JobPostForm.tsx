import { useEffect, useState } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { useZipLookup } from '@/features/accounts/useZipLookup'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { useCategoryFee } from '@/features/boost/useCategoryFee'
import { useAfterSave } from '@/features/sharing/useAfterSave'
import { useEndFlow } from '@/navigation/useEndFlow'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { addressText } from '@/toolkit/rules/addressText'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { Field } from '@/toolkit/ui/fields/Field'
import { PickerField } from '@/toolkit/ui/fields/PickerField'
import { ScheduleField } from '@/toolkit/ui/fields/ScheduleField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TagField } from '@/toolkit/ui/fields/TagField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Icon } from '@/toolkit/ui/text/Icon'
import { useJobDraft } from '../jobFormSlice'
import { getJobCategories } from '../requests'
import { jobRules, zipCodeLabel, type CheckedJob } from '../rules/jobRules'
import { employmentTypeArray, shiftTypeArray, workTypeArray } from '../rules/options'
import { ApplySheet } from './ApplySheet'
import { fillCompany } from './fillCompany'
import { saveJob } from './saveJob'

/** The form of a job, new or edited. Its pay and its company have pages of their own. */
export default function JobPostForm({ navigation }: ScreenProps<'JobPostForm'>) {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const user = useLoginGate()
  const { draft, onChange, fill } = useJobDraft()
  const [isApplyOpen, setApplyOpen] = useState(false)
  const isEdit = draft.otherJobDetail !== null
  const payAndSave = useCategoryFee(() => getJobCategories())
  const isNarrow = useIsNarrow()

  const leave = () => endFlow('MyJobList')
  const afterSave = useAfterSave({ kind: 'job', isNew: !isEdit, leave })

  const lookup = useZipLookup({
    // The form may have been left for its category while a code was being looked up.
    first: draft.city ? undefined : draft.jobZipCode,
    onPlace: (place) =>
      fill({
        city: place?.city_name ?? '',
        state: place?.state_name ?? '',
        cityId: place?.city_id ?? '',
        stateId: place?.state_id ?? '',
      }),
    onUnknown: () => {
      form.set({ jobZipCode: '' })
      form.tell({ message: 'Please enter zip code.', field: 'jobZipCode' })
    },
  })

  const isPlaceOpen = lookup.isBusy || lookup.state === 'unanswered'

  const form = useForm({
    draft,
    onChange,
    // While no answer has come about a code, the server will tell whether it has a place.
    rules: (job) => jobRules(isPlaceOpen ? { ...job, city: '…' } : job),
    send: ({ jobCategory, jobTitle, otherJobDetail }) => {
      const item = { category_id: jobCategory, title: jobTitle, hasPaid: !!otherJobDetail?.paidDetails?.id }
      return payAndSave(
        item,
        (...terms) => dispatch(saveJob(...terms)),
        ({ job_id }) => afterSave.begin(job_id),
      )
    },
  })
  const { field } = form

  useEffect(() => void dispatch(fetchSettings()), [dispatch])
  useRequest(() => dispatch(fillCompany()), user && !draft.hasCompany ? 'company' : null)

  /** What is entered in other places is marked where this page leads there. */
  const errorIn = (...names: (keyof CheckedJob)[]) => names.map((name) => field(name).error).find(Boolean)

  const footer = (
    <BottomBar>
      <Column fill>
        <Field error={errorIn('rateType', 'fixAmount', 'minRange', 'maxRange', 'companyWebsite')}>
          <Row gap={12}>
            <AppButton
              fill
              kind="outline"
              icon={isNarrow ? undefined : 'cash'}
              label="Pay information"
              onPress={() => navigation.navigate('PayInformtion')}
            />
            <AppButton
              fill
              kind="outline"
              icon={isNarrow ? undefined : 'building-store'}
              label="Company details"
              onPress={() => navigation.navigate('CompanyDetails')}
            />
          </Row>
        </Field>
      </Column>
    </BottomBar>
  )

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Post a Job"
        hasWideControls
        right={
          <>
            <ScheduleField {...field('schedule')} isEdit={isEdit} />
            <AppButton kind="header" label="Submit" disabled={form.isBusy || afterSave.isSaved} onPress={form.submit} />
          </>
        }
      />
      {user && (
        <KeyboardPage footer={footer}>
          <TextField label="Job Title" maxLength={200} {...field('jobTitle')} />
          <PickerField
            label="Job Category"
            icon="chevron-right"
            value={draft.jobCategoryName}
            error={field('jobCategory').error}
            onPress={navigation.goBack}
          />
          <Row gap={12} align="start">
            <Column fill>
              <SelectField label="Shift Type" items={shiftTypeArray} {...field('shiftType')} />
            </Column>
            <Column fill>
              <SelectField label="Work type" items={workTypeArray} {...field('workType')} />
            </Column>
          </Row>
          <ZipcodeField
            label={zipCodeLabel(draft.workType)}
            busy={lookup.isBusy}
            town={addressText([draft.city, draft.state])}
            {...field('jobZipCode')}
            onChange={(code) => {
              field('jobZipCode').onChange(code)
              lookup.lookUp(code)
            }}
          />
          <RichTextField
            label="Job Description"
            placeholder="Job Description (optional)"
            lines={3}
            {...field('jobDescription')}
          />
          <SelectField label="Employment type" items={employmentTypeArray} {...field('employmentType')} />
          <PickerField
            label="How people will apply"
            value={[draft.website, draft.phoneNumber, draft.email].filter(Boolean).join(', ')}
            error={errorIn('website', 'phoneNumber', 'email')}
            right={
              <Row gap={12}>
                {draft.website ? <Icon name="world" size={20} /> : null}
                {draft.phoneNumber ? <Icon name="phone" size={20} /> : null}
                {draft.email ? <Icon name="mail" size={20} /> : null}
              </Row>
            }
            onPress={() => setApplyOpen(true)}
          />
          <TagField label="Skill keywords (optional)" maxLength={50} {...field('tagArray')} />
        </KeyboardPage>
      )}
      <ApplySheet visible={isApplyOpen} onClose={() => setApplyOpen(false)} />
      {afterSave.overlays}
    </Column>
  )
}
