import { useLayoutEffect, useRef, useState, type Dispatch, type SetStateAction } from 'react'
import { toast } from '@/core/signals/overlays'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { SelectSheet } from '@/toolkit/ui/choices/SelectSheet'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { useChecks } from './useChecks'
import { mostRows } from '../rules/stockLimits'
import type { VariantCombination } from '../types'
import { CombinationRow } from './CombinationRow'
import { newRowRules, rowRules } from './sheetRules'
import {
  choicesFor,
  unusedCombinations,
  withNextRow,
  withoutRow,
  withRowChanged,
  type VariantRow,
  type VariantSheet,
} from './variantSheet'

interface Props {
  sheet: VariantSheet
  setSheet: Dispatch<SetStateAction<VariantSheet>>
  onConfirm: () => void
  /** The combinations that an edited listing has. */
  listed?: VariantCombination[]
  busy?: boolean
  /** The rows keep their values and can't be removed. */
  hasFixedRows?: boolean
}

/** The combinations that are for sale, each with its quantity and price. */
export function SelectVariants({ sheet, setSheet, onConfirm, listed, busy, hasFixedRows }: Props) {
  const { dimensions, rows } = sheet
  const [copiesAmounts, setCopiesAmounts] = useState(false)
  const [picking, setPicking] = useState<{ row: VariantRow; place: number; choices: string[] }>()
  const [isPicking, setIsPicking] = useState(false)

  const confirming = useChecks(rowRules(rows, listed), onConfirm)
  const adding = useChecks(newRowRules(rows, listed), () =>
    setSheet(withNextRow(sheet, copiesAmounts ? rows[0] : undefined)),
  )
  const errorOf = (field: string) => confirming.errorOf(field) ?? adding.errorOf(field)
  const canAdd = rows.length < mostRows && unusedCombinations(sheet).length > 0

  // What the rows are given must outlast a keystroke, or all of them would be drawn again.
  const latest = useRef(sheet)
  useLayoutEffect(() => void (latest.current = sheet))
  const change = (key: number, changes: Partial<VariantRow>) => setSheet((now) => withRowChanged(now, key, changes))
  const remove = (key: number) => setSheet((now) => withoutRow(now, key))
  const pick = (row: VariantRow, place: number) => {
    if (hasFixedRows) return toast('You can only edit price and quantity.')
    const choices = choicesFor(latest.current, row, place)
    const hasOther = choices.some((value) => value !== row.values[place])
    if (!hasOther) return place === 0 ? toast('Please remove anyone variant.') : undefined
    setPicking({ row, place, choices })
    setIsPicking(true)
  }

  return (
    <>
      <KeyboardPage gap={16} footer={<FormBar label="CONFIRM" busy={busy} onPress={confirming.submit} />}>
        <Switch label="Same Qty & Price for all" value={copiesAmounts} onChange={setCopiesAmounts} />
        {canAdd && <AppButton kind="secondary" icon="plus" label="ADD MORE" onPress={adding.submit} />}
        {rows.map((row) => (
          <CombinationRow
            key={row.key}
            row={row}
            dimensions={dimensions}
            valuesError={errorOf(`values ${row.key}`)}
            quantityError={errorOf(`quantity ${row.key}`)}
            priceError={errorOf(`price ${row.key}`)}
            onChange={change}
            onPick={pick}
            onRemove={hasFixedRows ? undefined : remove}
          />
        ))}
      </KeyboardPage>
      {picking && (
        <SelectSheet
          visible={isPicking}
          onClose={() => setIsPicking(false)}
          title={`Select ${dimensions[picking.place]?.title}`}
          items={plainChoices(picking.choices)}
          value={picking.row.values[picking.place]}
          onChange={(chosen) => {
            const values = picking.row.values.map((value, place) => (place === picking.place ? chosen : value))
            change(picking.row.key, { values })
          }}
        />
      )}
    </>
  )
}
