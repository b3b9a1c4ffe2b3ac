import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ScreenProps } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { RichText } from '@/toolkit/ui/text/RichText'
import { helpPageDetails } from '../openHelpPage'

export default function HelpWebView({ route }: ScreenProps<'HelpWebView'>) {
  const { bottom } = useSafeAreaInsets()
  const page = useDetail(helpPageDetails, route.params.help_page_id)

  return (
    <Column fill ground="surface">
      <HeaderBar title={page.preview?.page_name ?? 'Help'} />
      <LoadedPage request={page}>
        {({ content }) => (
          <Column pad={edge} style={{ marginBottom: bottom }}>
            {content ? <RichText html={content} isHelp /> : null}
          </Column>
        )}
      </LoadedPage>
    </Column>
  )
}
