import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useEdited } from '@/toolkit/forms/useEdited'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { CategorySkeletons } from '@/toolkit/ui/choices/CategorySkeletons'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { fillCommunity, useCommunityDraft } from '../communityFormSlice'
import { getAllCategory } from '../requests'
import { askForOwn } from './askForOwn'
import { draftOf } from './draftOf'

/** Chooses the category of a new community, of one that is edited, or of those that a list shows. */
export default function CommunityCategoryScreen({ route }: ScreenProps<'CommunityCategory'>) {
  const user = useLoginGate()
  const { isFromExploreList, isFromExploreView, Community_id } = route.params ?? {}
  if (!user) return null
  if (isFromExploreList) return <Filter list="CommunityList" />
  if (isFromExploreView) return <Filter list="ExploreView" />
  return <FirstStep community_id={Community_id} />
}

/** Hands the choice back to the list that asked for it, and leaves a begun community alone. */
function Filter({ list }: { list: 'CommunityList' | 'ExploreView' }) {
  const navigation = useNavigation()
  const [category_id, choose] = useState('')
  return <Categories chosen={category_id} onPick={choose} onNext={() => navigation.navigate(list, { category_id })} />
}

function FirstStep({ community_id }: { community_id?: string }) {
  const dispatch = useAppDispatch()
  const edited = useEdited(
    community_id ?? null,
    (id) => dispatch(askForOwn(id)),
    (community) => fillCommunity(draftOf(community)),
  )

  if (!community_id || edited.data) return <CategoryOfDraft />
  return (
    <Column fill ground="surface">
      <HeaderBar title={title} hasLongTitle />
      <RecordPlaceholder request={edited} />
    </Column>
  )
}

function CategoryOfDraft() {
  const navigation = useNavigation()
  const { draft, onChange, fill } = useCommunityDraft()
  useDraftGuard()
  // That of a new community is chosen again in a moment.
  const choose = draft.otherCommunityDetail ? onChange : fill

  const leadOn = () => navigation.navigate('CommunityForm')
  return (
    <Categories
      leadsOn
      chosen={draft.category}
      onNext={leadOn}
      onPick={(category) => {
        choose({ category })
        leadOn()
      }}
    />
  )
}

const title = 'Community Category'

interface Props {
  chosen: string
  onPick: (category_id: string) => void
  onNext: () => void
  leadsOn?: boolean
}

function Categories({ chosen, onPick, onNext, leadsOn = false }: Props) {
  const categories = useRequest(() => getAllCategory())
  const next = () => (chosen ? onNext() : toast('Please select category.'))
  return (
    <Column fill ground="surface">
      <HeaderBar
        title={title}
        hasLongTitle
        hasWideControls
        right={<AppButton kind="header" label="Next" onPress={next} />}
      />
      {categories.data ? (
        <CategoryList
          showFees
          leadsOn={leadsOn}
          items={categories.data}
          marked={[chosen]}
          emptyText="No Community found."
          onPick={({ category_id }) => onPick(category_id)}
        />
      ) : (
        <Placeholder request={categories} skeleton={<CategorySkeletons />} />
      )}
    </Column>
  )
}
