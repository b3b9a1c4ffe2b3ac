import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { SearchField } from '../fields/SearchField'
import { Column, Row } from '../layout/Box'
import { Divider } from '../layout/Divider'
import { AppImage } from '../media/AppImage'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

interface Category {
  category_id: string
  name: string
  /** URL of the picture. */
  image?: string
}

interface Props<Item extends Category> {
  items: readonly Item[]
  onPick: (item: Item) => void
  placeholder?: string
}

/** A searchable list of categories to pick from. */
export function CategoryList<Item extends Category>({ items, onPick, placeholder = 'Search ..' }: Props<Item>) {
  const [search, setSearch] = useState('')
  const found = items.filter(({ name }) => name && name.toLowerCase().includes(search.toLowerCase()))

  return (
    <Column fill>
      <Row padX={edge} padY={8}>
        <SearchField placeholder={placeholder} value={search} onChange={setSearch} />
      </Row>
      <FlatList
        data={found}
        keyExtractor={({ category_id, name }) => `${category_id} ${name}`}
        renderItem={({ item }) => <CategoryRow category={item} onPress={() => onPick(item)} />}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={
          <Text color="secondary" align="center" style={styles.empty}>
            No Categories
          </Text>
        }
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.rows}
      />
    </Column>
  )
}

const Line = () => <Divider inset={edge + 28 + 12} />

const CategoryRow = ({ category: { name, image }, onPress }: { category: Category; onPress: () => void }) => (
  <Touch label={name} onPress={onPress}>
    <Row gap={12} padX={edge} style={styles.row}>
      <AppImage source={image} fit="contain" fallback={<Icon name="list" size={20} />} style={styles.picture} />
      <Text variant="heading" weight="semiBold" lines={1} style={styles.name}>
        {name}
      </Text>
      <Icon name="chevron-right" size={18} color="placeholder" />
    </Row>
  </Touch>
)

const styles = StyleSheet.create({
  rows: { paddingBottom: 24 },
  row: { height: 52 },
  picture: { width: 28, height: 28, backgroundColor: 'transparent' },
  name: { flex: 1 },
  empty: { marginTop: 48 },
})
