import { Chip } from '@/toolkit/ui/choices/Chip'
import { Row } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { filterDataArray } from '../rules/filters'
import type { JobFilter } from './useJobFilter'

interface Props {
  visible: boolean
  onClose: () => void
  filter: JobFilter
}

/** All filters at a glance. They take effect together, however the sheet is closed. */
export function JobFilterSheet({ visible, onClose, filter }: Props) {
  const closeAfter = (step: () => void) => () => {
    step()
    onClose()
  }
  return (
    <BottomSheet
      visible={visible}
      onClose={closeAfter(filter.applyChanges)}
      title="Filters"
      otherAction={{ label: 'Reset', onPress: closeAfter(filter.reset) }}
      action={{ label: 'Done', onPress: closeAfter(filter.apply) }}
      height={400}
    >
      <SheetScroll>
        <Row wrap gap={8}>
          {filterDataArray.map(({ label, value }) => (
            <Chip
              key={value}
              kind="option"
              label={label}
              chosen={filter.selected.includes(value)}
              onPress={() => filter.choose(value)}
            />
          ))}
        </Row>
      </SheetScroll>
    </BottomSheet>
  )
}
