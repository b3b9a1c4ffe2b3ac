import { openWebLink } from '@/toolkit/outside/openLinks'
import { plainText } from '@/toolkit/rules/richText'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import { policyText } from '../rules/dealTexts'
import type { DealDetails } from '../types'

/** How much of a description shows at first. */
const shortLength = 100

export const Description = ({ html }: { html: string }) =>
  plainText(html) ? (
    <Section title="Description">
      <RichText html={html} limit={shortLength} />
    </Section>
  ) : null

export function AboutBusiness({ deal: { business_name, about_business } }: { deal: DealDetails }) {
  if (!business_name || !about_business || about_business === 'null') return null
  return (
    <Section title={`About ${business_name}`}>
      <Text>{about_business}</Text>
    </Section>
  )
}

export const CompanyWebsite = ({ link }: { link: string }) =>
  link ? (
    <Row style={{ paddingBottom: 16 }}>
      <TextLink label="Company Website" onPress={() => void openWebLink(link)} />
    </Row>
  ) : null

export function Policy({ deal }: { deal: DealDetails }) {
  const text = policyText(deal)
  return text ? (
    <Section title="Policy">
      <Text color="secondary">{text}</Text>
    </Section>
  ) : null
}
