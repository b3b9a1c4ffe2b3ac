import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { isPremium } from '@/core/session/rules'
import { useUser } from '@/core/store/hooks'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { costsMoney } from '../../rules/money'
import { holdsTyped } from '../../rules/searchWords'
import { AppButton } from '../buttons/AppButton'
import { Touch } from '../buttons/Touch'
import { SearchField } from '../fields/SearchField'
import { Column, Row } from '../layout/Box'
import { Divider } from '../layout/Divider'
import { AppImage } from '../media/AppImage'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

/** The marketplace's categories have a `name`, those of all other things a `category_name`. */
export type Category = ({ name: string } | { category_name: string }) & {
  category_id: string
  /** URL of the picture. */
  image?: string
  /** "1": posting in it costs its `listing_price`, except for members. */
  paid_listing?: string
  listing_price?: string
}

export interface CategoryListProps<Item extends Category> {
  items: readonly Item[]
  onPick: (item: Item) => void
  /** The ids of those that are chosen. */
  marked?: readonly string[]
  /** Marks the paid categories, and tells their price to those who would pay it. */
  showFees?: boolean
  emptyText?: string
  /** Adds a control that takes the choice back. */
  onReset?: () => void
}

interface Props<Item extends Category> extends CategoryListProps<Item> {
  placeholder?: string
  /** For a search text that outlives the list. */
  search?: { value: string; onChange: (text: string) => void }
  /** False where a pick leads to no further screen. */
  leadsOn?: boolean
  hasPictures?: boolean
  hasSearch?: boolean
}

const nameOf = (category: Category) => ('name' in category ? category.name : category.category_name)

/** A searchable list of categories to pick from: the body of a page. `CategorySheet` shows it above a screen. */
export function CategoryList<Item extends Category>(props: Props<Item>) {
  const { items, onPick, marked, showFees, onReset, leadsOn = true, hasPictures = true, hasSearch = true } = props
  const { emptyText = 'No Categories', placeholder = 'Search ..' } = props
  const [value, onChange] = useState('')
  const search = props.search ?? { value, onChange }
  const user = useUser()
  const { bottom } = useSafeAreaInsets()
  const paysFees = !!user && !isPremium(user)
  const isSought = holdsTyped(search.value)
  const found = items.filter((item) => nameOf(item) && isSought(nameOf(item)))

  return (
    <Column fill>
      {hasSearch && (
        <Row gap={8} padX={edge} padY={8}>
          <SearchField placeholder={placeholder} {...search} />
          {onReset && <AppButton kind="text" label="ALL/RESET" onPress={onReset} />}
        </Row>
      )}
      <FlatList
        data={found}
        keyExtractor={(item) => `${item.category_id} ${nameOf(item)}`}
        renderItem={({ item }) => (
          <CategoryRow
            name={nameOf(item)}
            picture={hasPictures ? (item.image ?? '') : undefined}
            isPaid={showFees && item.paid_listing === '1'}
            price={showFees && paysFees && costsMoney(item.listing_price) ? `$ ${item.listing_price}` : undefined}
            isMarked={marked?.includes(item.category_id)}
            leadsOn={leadsOn}
            onPress={() => onPick(item)}
          />
        )}
        ItemSeparatorComponent={hasPictures ? LineAfterPicture : Line}
        ListEmptyComponent={
          <Text color="secondary" align="center" style={styles.empty}>
            {emptyText}
          </Text>
        }
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 24 }}
      />
    </Column>
  )
}

const Line = () => <Divider inset={edge} />
const LineAfterPicture = () => <Divider inset={edge + 28 + 12} />

interface RowProps {
  name: string
  picture?: string
  isPaid?: boolean
  price?: string
  isMarked?: boolean
  leadsOn: boolean
  onPress: () => void
}

const CategoryRow = ({ name, picture, isPaid, price, isMarked, leadsOn, onPress }: RowProps) => (
  <Touch
    label={[name, isPaid && 'Premium', price].filter(Boolean).join(', ')}
    aria-pressed={isMarked}
    onPress={onPress}
  >
    <Row gap={12} padX={edge} ground={isMarked ? 'chosen' : undefined} style={styles.row}>
      {picture !== undefined && (
        <AppImage
          source={picture}
          fit="contain"
          fallback={<Icon name="list" size={20} />}
          bare
          style={styles.picture}
        />
      )}
      <Row fill gap={6}>
        <Text variant="heading" weight="semiBold" lines={1} style={styles.name}>
          {name}
        </Text>
        {isPaid && <AppImage source={AppImages.premium} fit="contain" bare style={styles.paidMark} />}
      </Row>
      {price && <Text variant="title">{price}</Text>}
      {leadsOn && <Icon name="chevron-right" size={18} color={isMarked ? 'action' : 'placeholder'} />}
      {!leadsOn && isMarked && <Icon name="check" size={18} color="action" />}
    </Row>
  </Touch>
)

const styles = StyleSheet.create({
  row: { height: 52 },
  picture: { width: 28, height: 28 },
  paidMark: { width: 18, height: 18 },
  name: { flexShrink: 1 },
  empty: { marginTop: 48 },
})
