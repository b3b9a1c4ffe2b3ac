import { useNavigation } from '@react-navigation/native'
import { Fragment, useEffect } from 'react'
import { Keyboard, Platform, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useBack } from '@/toolkit/back/useBack'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { colors, radii, shadows } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Text } from '@/toolkit/ui/text/Text'
import { useSuggestions } from './parts/useSuggestions'
import { setSearchText } from './searchSlice'

/** Android gives a list no finger below the header that it hangs from, so that it can't scroll: there, it has what fits. */
const mostNames = Platform.OS === 'android' ? 7 : Infinity

export interface SearchBoxProps {
  placeholder?: string
  /** Pass `value` and `onChange` together to keep the text in the screen; without them, all search boxes share one. */
  value?: string
  onChange?: (text: string) => void
  /** Searches within the screen. Without it, the product search opens. */
  onSubmit?: (words: string) => void
  /** Suggests product names while typing. */
  suggestions?: boolean
}

export function SearchBox({
  placeholder = 'Search All Product',
  value = '',
  onChange,
  onSubmit,
  suggestions,
}: SearchBoxProps) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const sharedText = useAppSelector((state) => state.search.searchText)
  const { names, suggestFor, close } = useSuggestions()
  const text = onChange ? value : sharedText

  useEffect(() => () => void dispatch(setSearchText('')), [dispatch])

  const change = onChange ?? ((typed: string) => void dispatch(setSearchText(typed)))

  const type = (typed: string) => {
    change(typed)
    if (suggestions) suggestFor(typed)
  }

  const leave = () => {
    close()
    Keyboard.dismiss()
  }

  const isSuggesting = names.length > 0
  useBack(leave, { when: isSuggesting })
  useTapGuard(isSuggesting)

  const searchProducts = (keyword: string) => {
    change('')
    navigation.navigate('searchScreen', { keyword })
  }

  const submit = (words: string) => {
    leave()
    const search = onSubmit ?? searchProducts
    search(words)
  }

  const choose = (name: string) => {
    leave()
    searchProducts(name)
  }

  return (
    <View style={styles.place}>
      {isSuggesting && <Outside onPress={leave} />}
      <SearchField placeholder={placeholder} value={text} onChange={type} onSubmit={submit} />
      {isSuggesting && (
        <ScrollView keyboardShouldPersistTaps="always" style={styles.names}>
          {names.slice(0, mostNames).map((name, index) => (
            <Fragment key={name}>
              {index > 0 && <Divider />}
              <Touch label={name} onPress={() => choose(name)} style={styles.name}>
                <Text lines={1}>{name}</Text>
              </Touch>
            </Fragment>
          ))}
        </ScrollView>
      )}
    </View>
  )
}

/** Covers the rest of the screen, so that a tap outside the suggestions only closes them. */
function Outside({ onPress }: { onPress: () => void }) {
  const { width, height } = useWindowDimensions()
  return (
    <Pressable
      role="button"
      accessibilityLabel="Close suggestions"
      onPress={onPress}
      style={{ position: 'absolute', top: -height, bottom: -height, left: -width, right: -width }}
    />
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, flexDirection: 'row', minWidth: 0 },
  names: {
    position: 'absolute',
    top: 44,
    left: 0,
    right: 0,
    maxHeight: 320,
    backgroundColor: colors.surface,
    borderRadius: radii.card,
    ...shadows.dialog,
  },
  name: { minHeight: 44, paddingHorizontal: 12, justifyContent: 'center' },
})
