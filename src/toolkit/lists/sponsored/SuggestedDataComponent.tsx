import type { ReactNode } from 'react'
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
import { adName } from './adName'
import { suggestionLines } from './suggestionLines'

/** A suggestion in a list, with a text, a picture or both. */
export function SuggestedDataComponent({ item }: { item: SuggestionRecord }) {
  const open = () => void (item.link && openWebLink(item.link))
  return (
    <Card gap={8}>
      {item.promoted === '1' && (
        <Text variant="label" align="right">
          Ad
        </Text>
      )}
      {item.story_suggestion_type === '1' && (
        <Row gap={12} align="start">
          {item.image ? <AppImage source={item.image} style={styles.picture} /> : null}
          <Column fill gap={8}>
            <Lines item={item} button={item.button_text} onPress={open} />
          </Column>
        </Row>
      )}
      {item.story_suggestion_type === '2' && <Lines item={item} onPress={open} />}
      {item.story_suggestion_type === '3' && (
        <Touch label={adName({ title: item.title, buttonLink: item.link })} onPress={open}>
          <AppImage source={item.image} fit="contain" style={styles.banner} />
        </Touch>
      )}
    </Card>
  )
}

interface LinesProps {
  item: SuggestionRecord
  /** The label of the card's own button, which stands beside the note. */
  button?: string
  onPress: () => void
}

function Lines({ item: { title, note, story_suggested_json }, button, onPress }: LinesProps) {
  return (
    <>
      {title ? <Text variant="heading">{title}</Text> : null}
      {suggestionLines(story_suggested_json).map(({ text, tag, promoted, button_text }) => (
        <Line
          key={text}
          button={
            button_text ? <AppButton kind="smallOutline" label={button_text} about={text} onPress={onPress} /> : null
          }
        >
          <Text variant="title">{text}</Text>
          <Text variant="note" color="secondary">
            {promoted === '1' && <Text variant="note" weight="bold">{`Ad `}</Text>}
            {tag}
          </Text>
        </Line>
      ))}
      {note || button ? (
        <Line button={button ? <AppButton kind="small" label={button} about={title} onPress={onPress} /> : null}>
          <Text variant="note" color="secondary">
            {note}
          </Text>
        </Line>
      ) : null}
    </>
  )
}

/** Texts with a button at their right. The buttons of a card stand in one column. */
const Line = ({ button, children }: { button: ReactNode; children: ReactNode }) => (
  <Row gap={8}>
    <Column fill>{children}</Column>
    {button ? <Column style={styles.button}>{button}</Column> : null}
  </Row>
)

const styles = StyleSheet.create({
  // 100 points on most phones. Narrow ones need the room for the text.
  picture: { width: '29%', maxWidth: 100, aspectRatio: 1, borderRadius: radii.field },
  banner: { height: 150, borderRadius: radii.card },
  button: { minWidth: 64, maxWidth: '50%' },
})
