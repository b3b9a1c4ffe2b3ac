import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { SelectSheet } from '@/toolkit/ui/choices/SelectSheet'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  /** Codes with their names. */
  options: readonly { status: string; name: string }[]
  value: string
  onChange: (value: string) => void
}

const title = 'Filter List'

/** The button above a list that names its filter, and offers the others. */
export function Filter({ options, value, onChange }: Props) {
  const [isOpen, setOpen] = useState(false)
  const items = options.map(({ status, name }) => ({ value: status, label: name.trim() }))
  const chosen = items.find((item) => item.value === value)?.label

  return (
    <>
      <Touch
        label={chosen ? `${title}, ${chosen}` : title}
        hitSlop={2}
        onPress={() => setOpen(true)}
        style={styles.pill}
      >
        <Text variant="title">{chosen?.toUpperCase() ?? 'Select Filter'}</Text>
        <Icon name="chevron-down" size={18} />
      </Touch>
      <SelectSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={title}
        items={items}
        value={value}
        onChange={onChange}
      />
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 40,
    marginHorizontal: edge,
    marginBottom: 10,
    paddingHorizontal: edge,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radii.full,
  },
})
