import { StyleSheet } from 'react-native'
import { openWebLink } from '@/toolkit/outside/openLinks'
import type { SuggestionRecord } from '@/toolkit/rules/mixRows'
import { radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { suggestionLines } from './suggestionLines'

/** A suggestion in a list, with a text, a picture or both. */
export function SuggestedDataComponent({ item }: { item: SuggestionRecord }) {
  const open = () => void (item.link && openWebLink(item.link))
  return (
    <Card gap={8} style={styles.card}>
      {item.promoted === '1' && (
        <Text variant="label" align="right">
          Ad
        </Text>
      )}
      {item.story_suggestion_type === '1' && (
        <Row gap={12} align="start">
          {item.image ? <AppImage source={item.image} style={styles.picture} /> : null}
          <Column fill gap={8}>
            <Lines item={item} onPress={open} />
            {item.button_text ? (
              <Row>
                <AppButton kind="small" label={item.button_text} onPress={open} />
              </Row>
            ) : null}
          </Column>
        </Row>
      )}
      {item.story_suggestion_type === '2' && <Lines item={item} onPress={open} />}
      {item.story_suggestion_type === '3' && (
        <Touch label={item.title || 'Open'} onPress={open}>
          <AppImage source={item.image} fit="contain" style={styles.banner} />
        </Touch>
      )}
    </Card>
  )
}

function Lines({ item, onPress }: { item: SuggestionRecord; onPress: () => void }) {
  return (
    <>
      {item.title ? <Text variant="heading">{item.title}</Text> : null}
      {suggestionLines(item.story_suggested_json).map(({ text, tag, promoted, button_text }) => (
        <Row key={text} gap={12}>
          <Column fill>
            <Text variant="title">{text}</Text>
            <Text variant="note" color="secondary">
              {promoted === '1' && <Text variant="note" weight="bold">{`Ad `}</Text>}
              {tag}
            </Text>
          </Column>
          {button_text ? <AppButton kind="smallOutline" label={button_text} onPress={onPress} /> : null}
        </Row>
      ))}
      {item.note ? (
        <Text variant="note" color="secondary">
          {item.note}
        </Text>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 5, marginVertical: 6 },
  picture: { width: 100, height: 100, borderRadius: radii.field },
  banner: { height: 150, borderRadius: radii.card },
})
