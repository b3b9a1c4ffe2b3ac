import { useState } from 'react'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useCreate } from '@/features/header/useCreate'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { edge } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Text } from '@/toolkit/ui/text/Text'
import { JobBrowser } from './JobBrowser'

/** Their place among all that the user has saved. */
const savedJobs = 4

/** The jobs near the user. */
export default function JobListScreen({ navigation }: ScreenProps<'JobListScreen'>) {
  useScreenAhead('JobDetailScreen')
  const create = useCreate()
  const [typed, setTyped] = useState('')

  const search = (searchData: string) => {
    setTyped('')
    navigation.navigate('JobListSearchScreen', { searchData })
  }
  return (
    <JobBrowser
      emptyText="No Job found."
      header={
        <MainTabHeader
          title="Jobs"
          search={{ placeholder: 'Search Jobs', value: typed, onChange: setTyped, onSubmit: search }}
          extra={
            <IconButton
              icon="bookmark"
              size={24}
              label="Saved jobs"
              onPress={() => navigation.navigate('Wishlist', { tab: savedJobs })}
            />
          }
          action={{ label: 'Job Post', onPress: () => create('FindJob') }}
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
