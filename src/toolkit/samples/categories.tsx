import { useState } from 'react'
import { mediaAddress } from '../rules/media'
import { CategoryList, type Category } from '../ui/choices/CategoryList'
import { CategorySheet } from '../ui/choices/CategorySheet'
import { Chip } from '../ui/choices/Chip'
import { Row } from '../ui/layout/Box'
import { HeaderBar } from '../ui/layout/HeaderBar'
import { ModalContainer } from '../ui/overlays/ModalContainer'
import { Group } from './Group'

const items: Category[] = ['Home', 'Kitchen', 'Books', 'Music', 'Bikes', 'Garden'].map((name) => ({
  category_id: name.toLowerCase(),
  category_name: name,
  image: mediaAddress(`categories/${name.toLowerCase()}.webp`),
  ...(name === 'Music' && { paid_listing: '1', listing_price: '4.99' }),
}))

const variants = ['Category filter', 'Category with fees', 'Several categories', 'Category page'] as const
type Variant = (typeof variants)[number]

export function Categories() {
  const [open, setOpen] = useState<Variant | null>(null)
  const [marked, setMarked] = useState(['books'])
  const shown = (variant: Variant) => ({ visible: open === variant, onClose: () => setOpen(null) })

  const one = { items, marked, onPick: ({ category_id }: Category) => setMarked([category_id]) }
  const toggle = ({ category_id: id }: Category) =>
    setMarked(marked.includes(id) ? marked.filter((other) => other !== id) : [...marked, id])
  const reset = () => setMarked([])

  return (
    <Group title="CategorySheet, CategoryList">
      <Row wrap gap={8}>
        {variants.map((variant) => (
          <Chip key={variant} label={variant} onPress={() => setOpen(variant)} />
        ))}
      </Row>
      <CategorySheet
        {...shown('Category filter')}
        {...one}
        title="Category"
        emptyText="No Category found."
        onReset={reset}
      />
      <CategorySheet {...shown('Category with fees')} {...one} title="Select Category" showFees keepSearch />
      <CategorySheet {...shown('Several categories')} {...one} title="Select Category" onPick={toggle} />
      <ModalContainer {...shown('Category page')} label="Choose a Category">
        <HeaderBar title="Choose a Category" />
        <CategoryList {...one} showFees onReset={reset} />
      </ModalContainer>
    </Group>
  )
}
