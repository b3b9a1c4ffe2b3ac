import { useState } from 'react'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useStartCreating } from '@/features/header/useStartCreating'
import { useStartNew } from '@/features/header/useStartNew'
import type { ScreenProps } from '@/navigation/routes'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { edge } from '@/toolkit/theme/tokens'
import { Text } from '@/toolkit/ui/text/Text'
import { JobBrowser } from './JobBrowser'

/** The jobs near the user. */
export default function JobListScreen({ navigation }: ScreenProps<'JobListScreen'>) {
  const user = useLoginGate()
  const startCreating = useStartCreating()
  const startNew = useStartNew()
  const [typed, setTyped] = useState('')

  const search = (searchData: string) => {
    setTyped('')
    navigation.navigate('JobListSearchScreen', { searchData })
  }
  return (
    <JobBrowser
      keyword={user && ''}
      reloadsOnReturn
      emptyText="No Job found."
      header={
        <MainTabHeader
          title="Jobs"
          search={{ placeholder: 'Search Jobs', value: typed, onChange: setTyped, onSearch: search }}
          action={{ label: 'Job Post', onPress: () => startCreating(() => startNew('job')) }}
        />
      }
      caption={
        <Text variant="heading" accessibilityRole="header" style={{ paddingHorizontal: edge }}>
          Search jobs
        </Text>
      }
    />
  )
}
