import { useState } from 'react'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Column } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { Text } from '@/toolkit/ui/text/Text'

const topics = [
  ['Everyone', 'Your listing will be visible to the entire marketplace, feeds, and any selected communities.'],
  ['Selected Communities', 'Your listing will be visible only to the communities you choose.'],
  ['Note', 'You can change your selection anytime.'],
]

/** The help button of the share sheet, with what it opens. */
export function ShareHelp() {
  const [visible, setVisible] = useState(false)
  return (
    <>
      <HelpButton onPress={() => setVisible(true)} />
      <BottomSheet title="Help" action={{ label: 'Done' }} visible={visible} onClose={() => setVisible(false)}>
        <Column gap={12}>
          {topics.map(([title, text]) => (
            <Column key={title} gap={4} pad={12} ground="page" radius="card">
              <Text variant="title" weight="bold">
                {title}
              </Text>
              <Text color="secondary">{text}</Text>
            </Column>
          ))}
        </Column>
      </BottomSheet>
    </>
  )
}
