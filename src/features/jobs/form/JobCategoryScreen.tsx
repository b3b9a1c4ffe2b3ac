import { toast } from '@/core/signals/overlays'
import { useAppSelector } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useEdited } from '@/toolkit/forms/useEdited'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest, type Request } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { CategorySkeletons } from '@/toolkit/ui/choices/CategorySkeletons'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { fillJob, useJobDraft } from '../jobFormSlice'
import { getJobCategories } from '../requests'
import type { JobCategoryRecord } from '../types'
import { draftOf } from './draftOf'
import { getOwnJob } from './getOwnJob'

/** The first step of a job's form. With an id, it loads that job for editing. */
export default function JobCategoryScreen({ route, navigation }: ScreenProps<'JobCategory'>) {
  const job_id = route.params?.job_id
  const user = useLoginGate()
  const categories = useRequest(() => getJobCategories(), user && 'job categories')
  const edited = useEdited((user && job_id) || null, getOwnJob, (job) => fillJob(draftOf(job)))
  const isReady = !job_id || edited.data !== null

  const hasCategory = useAppSelector((state) => state.jobForm.jobCategory !== '')
  const leadOn = () => navigation.navigate('JobPostForm')
  const next = () => (hasCategory ? leadOn() : toast('Please select category.'))
  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Job Category"
        hasLongTitle
        right={isReady && <AppButton kind="header" label="Next" onPress={next} />}
      />
      {user &&
        (isReady ? (
          <Categories request={categories} isEdit={!!job_id} onPicked={leadOn} />
        ) : (
          <RecordPlaceholder request={edited} />
        ))}
    </Column>
  )
}

interface Props {
  request: Request<JobCategoryRecord[]>
  isEdit: boolean
  onPicked: () => void
}

function Categories({ request, isEdit, onPicked }: Props) {
  const { draft, onChange, fill } = useJobDraft()
  useDraftGuard()
  // That of a new job is chosen again in a moment.
  const choose = isEdit ? onChange : fill

  if (!request.data && request.state !== 'done')
    return <Placeholder request={request} skeleton={<CategorySkeletons />} />
  return (
    <CategoryList
      showFees
      items={request.data ?? []}
      marked={[draft.jobCategory]}
      emptyText="No jobs found."
      onPick={({ category_id, category_name }) => {
        choose({ jobCategory: category_id, jobCategoryName: category_name })
        onPicked()
      }}
    />
  )
}
