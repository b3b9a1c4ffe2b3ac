import { configVicinora } from '@/core/config'
import { Column } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Text } from '@/toolkit/ui/text/Text'

const paragraphs: [heading: string, ...texts: string[]][] = [
  [
    'What You Can Do with an Expired Deal',
    'Redeem the expired deal for the price you paid originally advertised in the deal before any discount. Just go to the merchant and show the voucher to redeem.',
    'For example, if you paid $20 for a deal worth $30, you can still redeem the deal for $20 worth after it expires.',
  ],
  ['Exception event policy', 'Refund will be provided under exception circumstances only.'],
  ['Cancelled Event.', 'If an event is cancelled and will not be rescheduled, we will refund the amount paid.'],
  ['Rescheduled Event.', 'If an event is rescheduled, we will refund the amount paid upon request'],
  [
    'Lost or damaged ticket.',
    `Just print it again from your account. If you have any questions or concerns, feel free to contact us at ${configVicinora.supportEmailAddress}.`,
  ],
]

/** What holds for all purchases of deals alike. */
export const CancellationPolicy = () => (
  <Section title="Cancellation and event policy">
    <Column gap={12}>
      {paragraphs.map(([heading, ...texts]) => (
        <Column key={heading} gap={4}>
          <Text variant="title">{heading}</Text>
          {texts.map((text) => (
            <Text key={text} color="secondary">
              {text}
            </Text>
          ))}
        </Column>
      ))}
    </Column>
  </Section>
)
