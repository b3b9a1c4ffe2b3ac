import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Section } from '@/toolkit/ui/layout/Section'
import { Text } from '@/toolkit/ui/text/Text'
import { valuesOf } from '../rules/variants'
import type { ProductVariant } from '../types'
import { NamedValue } from './NamedValue'

/** The values that a product comes in. Its seller sees each combination with its stock instead. */
export function Variations({ variants, withStock }: { variants: ProductVariant[]; withStock: boolean }) {
  const titles = variants[0]?.fields.map(({ title }) => title)
  if (!titles) return null

  if (withStock) {
    return (
      <Section title="Variation(s) :">
        <Text weight="bold">{`${titles.join(' - ')} :`}</Text>
        {variants.map((variant) => (
          <LabelValue
            key={valuesOf(variant).join()}
            label={valuesOf(variant).join(' - ')}
            value={`Available Qty : ${variant.quantity}`}
          />
        ))}
      </Section>
    )
  }

  return (
    <Section>
      {titles.map((title, place) => {
        const values = new Set(variants.map((variant) => valuesOf(variant)[place]))
        return <NamedValue key={title} name={title} value={[...values].join('; ')} />
      })}
    </Section>
  )
}
