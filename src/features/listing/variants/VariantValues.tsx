import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Checkbox } from '@/toolkit/ui/choices/Checkbox'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { useChecks } from './useChecks'
import { DimensionColumn } from './DimensionColumn'
import { dimensionRules } from './sheetRules'
import { withSecondDimension, type Dimension, type VariantSheet } from './variantSheet'

interface Props {
  sheet: VariantSheet
  onChange: (sheet: VariantSheet) => void
  onHelp: () => void
  onNext: () => void
}

/** The first page of the variant editor: in what the variants differ, and the values that there are. */
export function VariantValues({ sheet, onChange, onHelp, onNext }: Props) {
  const { dimensions } = sheet
  const checks = useChecks(dimensionRules(dimensions), onNext)
  const change = (place: number, changed: Dimension) =>
    onChange({ ...sheet, dimensions: dimensions.map((other, at) => (at === place ? changed : other)) })

  return (
    <KeyboardPage footer={<FormBar label="Next" onPress={checks.submit} />}>
      <Row gap={16}>
        <Text color="secondary" style={{ flex: 1 }}>
          Note: Only two variants with multiple Values allowed per listing.
        </Text>
        <HelpButton onPress={onHelp} />
      </Row>
      <Checkbox
        label="Add second variant"
        value={dimensions.length > 1}
        onChange={(isOn) => onChange(withSecondDimension(sheet, isOn))}
      />
      <Row gap={12} align="start">
        {dimensions.map((dimension, place) => (
          <DimensionColumn
            key={place}
            place={place}
            value={dimension}
            onChange={(changed) => change(place, changed)}
            titleError={checks.errorOf(`title ${place}`)}
            valuesError={checks.errorOf(`values ${place}`)}
          />
        ))}
      </Row>
    </KeyboardPage>
  )
}
