import { endsOf, entryFor, optionsOf } from '@/features/listing/rules/attributes'
import type { CategoryAttribute, CategoryRecord } from '@/features/marketplace/types'
import type { AttributeValue } from '@/features/product/types'
import { refuse } from '../../api/answers'
import { categories, isLocallyMade } from '../product/categoryTree'
import type { Product } from '../product/products'
import type { ListingFields } from './listingShape'

const noSuchCategory = () => refuse('This category does not exist.')

/** The level that an id names among these. "" and "0" name none. */
function levelOf<Level extends { id: string }>(levels: readonly Level[] | undefined, id: string) {
  if (id === '' || id === '0') return undefined
  const level = levels?.find((one) => one.id === id)
  if (!level) throw noSuchCategory()
  return level
}

/** The category of a form, and the ids of its path. Refuses a path that doesn't exist. */
export function categoryFrom({ category_id, sub_category_id, child_category_id }: ListingFields) {
  const category = categories.find(({ record }) => record.category_id === category_id)
  if (!category || isLocallyMade(category_id)) throw noSuchCategory()
  const sub = levelOf(category.subCategories, sub_category_id)
  const child = levelOf(sub?.children, child_category_id)
  return {
    category: category.record,
    path: { category_id, sub_category_id: sub?.id ?? '', child_category_id: child?.id ?? '' },
  }
}

function isWithin(range: string, bounds: string) {
  const [[low, high], [least, most]] = [endsOf(range), endsOf(bounds)]
  return /^[\d.]+;[\d.]+$/.test(range) && least <= low && low <= high && high <= most
}

/**
 * The form's entries for a category's attributes. A value is empty unless the form names one that there is. An edited
 * listing may be older than an attribute, and then needs no entry for it.
 */
export function attributesFrom(category: CategoryRecord, fields: ListingFields, before: Product | undefined) {
  const isNewer = (attribute: CategoryAttribute) =>
    before?.category_id === category.category_id && !entryFor(before.sub_attribute, attribute)

  return category.cat_attibute.flatMap((attribute): AttributeValue[] => {
    const entry = entryFor(fields.sub_attribute, attribute)
    if (!entry && isNewer(attribute)) return []
    const { filter_id } = attribute
    const [value_id, value] = [entry?.value_id ?? '', entry?.value ?? '']
    if (attribute.type === 'range')
      return [{ filter_id, value_id: '', value: isWithin(value, attribute.value) ? value : '' }]
    return [{ filter_id, value_id, value: optionsOf(attribute).find((one) => one.value_id === value_id)?.value ?? '' }]
  })
}
