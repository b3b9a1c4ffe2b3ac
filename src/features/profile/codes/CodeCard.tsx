import { useRef } from 'react'
import type { ViewInstance } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { alert } from '@/core/signals/overlays'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { QrCode } from '@/toolkit/ui/media/QrCode'
import { saveQrCard } from '@/toolkit/ui/media/saveQrCard'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  title: string
  subtitle: string
  caption: string
  /** What the code says. */
  link: string | null | undefined
}

const tellFailure = (reason: string) => alert('Operation Failed', `There was an error: ${reason}`)

/** A QR code with the name of what it leads to, which can be saved as a picture. */
export function CodeCard({ title, subtitle, caption, link }: Props) {
  const content = useRef<ViewInstance>(null)
  const { bottom } = useSafeAreaInsets()

  const [save] = useSubmit(async () => {
    try {
      const isSaved = await saveQrCard(content, title, 'jpg', 0.9)
      if (!isSaved) tellFailure('The app may not add to your photos.')
    } catch (error) {
      tellFailure(error instanceof Error ? error.message : String(error))
    }
  })

  return (
    <Column align="center" justify="center" ground="page" style={{ flexGrow: 1, paddingBottom: bottom }}>
      {/* The picture shows the button too, so that one never looks busy. */}
      <Column
        ref={content}
        collapsable={false}
        gap={24}
        pad={24}
        ground="page"
        style={{ width: '100%', maxWidth: 368 }}
      >
        <Card gap={24} pad={24}>
          <Column gap={4}>
            <Text variant="header" align="center" lines={1}>
              {title}
            </Text>
            {!!subtitle && (
              <Text color="secondary" align="center">
                {subtitle}
              </Text>
            )}
          </Column>
          <Row justify="center">
            <QrCode value={link || 'NA'} size={174} />
          </Row>
        </Card>
        <Text color="secondary" align="center">
          {caption}
        </Text>
        <Row justify="center">
          <AppButton label="Download QR code" onPress={save} />
        </Row>
      </Column>
    </Column>
  )
}
