import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { ChosenOptions } from './details/ChosenOptions'
import { ItemRows } from './details/ItemRows'
import { timingTexts } from './rules/timings'
import type { DeliveryBlock } from './types'

/** The cards of a delivery, in the gaps of their parent. A block that is false or has nothing to show is left out. */
export function DeliveryDetails({ blocks }: { blocks: readonly (DeliveryBlock | false)[] }) {
  return blocks.map((block, place) => {
    const content = block && contentOf(block)
    return content ? (
      <Card key={place} role="group" aria-label={block.title} pad={16} gap={8}>
        <Heading>{block.title}</Heading>
        {content}
      </Card>
    ) : null
  })
}

function contentOf({ text, items, options, timing, timePattern }: DeliveryBlock) {
  if (items?.length) return <ItemRows items={items} />
  if (options?.length) return <ChosenOptions options={options} />
  if (timing) {
    const { date, time } = timingTexts(timing, timePattern)
    return (
      <Column>
        <LabelValue label="Date" value={date} />
        <LabelValue label="Time" value={time} />
      </Column>
    )
  }
  return text ? <Text selectable>{text}</Text> : null
}
