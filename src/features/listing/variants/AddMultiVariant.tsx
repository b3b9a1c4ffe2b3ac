import { useState } from 'react'
import { alert } from '@/core/signals/overlays'
import { useAppSelector } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { readVariants } from '@/features/product/rules/variants'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Field, type FieldError } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { useDraftField } from '../frame/useDraftField'
import type { VariantCombination } from '../types'
import { SelectVariants } from './SelectVariants'
import { combinationsOf, sheetOf, withOfferedRows } from './variantSheet'
import { VariantValues } from './VariantValues'

const cancelChanges = 'Are you sure you want to cancel changes ? \nYou will lose all your progress.'
const deleteAll = 'Are you sure you want to delete all variants ? \nYou will lose all your progress.'
const yesOrNo = (onYes: () => void) => [{ text: 'Yes', onClick: onYes }, { text: 'No' }]

/** The variants of the draft, and their editor. The draft changes only when they are confirmed or deleted. */
export function AddMultiVariant({ error }: { error?: FieldError }) {
  const { value: confirmed, onChange } = useDraftField('variants')
  const edited = useAppSelector((state) => state.addProduct.edit_product_data)
  const isEdit = !!edited
  const help = useHelpPage(HELP_PAGE_IDS.ADD_VARIANT_HELP)
  const [sheet, setSheet] = useState(() => sheetOf(confirmed))
  const [page, setPage] = useState<'values' | 'rows'>('values')
  const [isOpen, setOpen] = useState(false)
  const { closeThen, onClosed } = useCloseThen(() => setOpen(false))
  useTapGuard(page)

  // Each try to save an edit reads the listing again, whose pieces may be sold by now.
  const [latest, setLatest] = useState(edited)
  if (edited !== latest) {
    setLatest(edited)
    setSheet(sheetOf(confirmed))
  }

  const open = () => {
    setPage('values')
    setOpen(true)
  }
  const endWith = (variants: VariantCombination[]) => {
    onChange(variants)
    setSheet(sheetOf(variants))
    setOpen(false)
  }
  const confirm = () => {
    onChange(combinationsOf(sheet))
    setOpen(false)
  }
  const showRows = () => {
    setSheet(withOfferedRows(sheet))
    setPage('rows')
  }

  // An edit returns to what was confirmed. A new listing keeps what was typed, for the next time.
  const askToClose = () =>
    alert(
      'Discard Changes',
      cancelChanges,
      yesOrNo(() => (isEdit ? endWith(confirmed) : setOpen(false))),
    )
  const deleteOrKeep = yesOrNo(() => endWith([]))
  const askToReset = () => alert('Discard Changes', deleteAll, deleteOrKeep)
  const askToDelete = () => alert('Delete Variants', deleteAll, deleteOrKeep)
  const stepBack = page === 'rows' ? () => setPage('values') : askToClose
  const cross = <IconButton icon="x" label="Close" onPress={stepBack} />

  return (
    <Column gap={8}>
      <Field error={error}>
        <Row gap={16}>
          <AppButton
            fill
            kind="secondary"
            icon={confirmed.length ? 'pencil' : 'plus'}
            label={confirmed.length ? 'Edit Variants' : 'Add Variants'}
            onPress={open}
          />
          {confirmed.length > 0 && <IconButton icon="trash" size={20} label="Delete Variants" onPress={askToDelete} />}
        </Row>
      </Field>
      {confirmed.length > 0 && <Text variant="title">Selected variations : {confirmed.length}</Text>}
      <Text variant="note" color="secondary">
        Have different variations of product for sale ? - Add them here.
      </Text>

      <ModalContainer label="Variants" visible={isOpen} onClose={stepBack} onClosed={onClosed}>
        {page === 'values' ? (
          <>
            <HeaderBar
              title="Add Variations"
              hasLongTitle
              left={cross}
              right={
                <TextLink
                  color="error"
                  label={isEdit ? 'Cancel' : 'Delete All'}
                  onPress={isEdit ? askToClose : askToReset}
                />
              }
            />
            <VariantValues sheet={sheet} onChange={setSheet} onHelp={() => closeThen(help.open)} onNext={showRows} />
          </>
        ) : (
          <>
            <HeaderBar title="Variation Price & Qty" hasLongTitle right={cross} />
            <SelectVariants sheet={sheet} setSheet={setSheet} onConfirm={confirm} listed={readVariants(edited ?? {})} />
          </>
        )}
      </ModalContainer>
    </Column>
  )
}
