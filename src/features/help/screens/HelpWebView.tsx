import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { RichText } from '@/toolkit/ui/text/RichText'
import { helpPages } from '../openHelpPage'

/** A help page. Open it with `openHelpPage`, which loads it first. */
export default function HelpWebView({ route }: ScreenProps<'HelpWebView'>) {
  const { bottom } = useSafeAreaInsets()
  const page = useAppSelector((state) => helpPages.find(state, route.params.help_page_id))

  if (!page) {
    return (
      <Column fill ground="surface">
        <HeaderBar title="" />
        <Column fill justify="center">
          <Spinner size="large" />
        </Column>
      </Column>
    )
  }
  return (
    <Column fill ground="surface">
      <HeaderBar title={page.page_name} />
      <ScrollView contentContainerStyle={{ padding: edge, paddingBottom: edge + bottom }}>
        {page.content ? <RichText html={page.content} /> : null}
      </ScrollView>
    </Column>
  )
}
