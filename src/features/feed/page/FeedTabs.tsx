import { colors } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { LineTabs } from '@/toolkit/ui/layout/LineTabs'
import type { FeedTab } from './feedQuery'

const tabs = [
  { value: 'forYou', label: 'For You', line: 60 },
  { value: 'following', label: 'Following', line: 70 },
  /** Leads to the communities, and so is never the chosen one. */
  { value: 'explore', label: 'Explore', line: 90 },
] as const

interface Props {
  chosen: FeedTab
  onChoose: (tab: (typeof tabs)[number]['value']) => void
}

export const FeedTabs = ({ chosen, onChoose }: Props) => (
  <Row style={{ borderBottomWidth: 1, borderBottomColor: colors.hairline }}>
    <LineTabs items={tabs} value={chosen} onChange={onChoose} />
  </Row>
)
