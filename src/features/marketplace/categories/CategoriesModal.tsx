import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, useWindowDimensions } from 'react-native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { colors, edge, radii, shadows } from '@/toolkit/theme/tokens'
import { CategoryList } from '@/toolkit/ui/choices/CategoryList'
import { Overlay } from '@/toolkit/ui/overlays/Overlay'
import { Heading } from '@/toolkit/ui/text/Heading'
import { fetchCategories } from '../categoryListSlice'
import type { CategoryRecord } from '../types'
import { openCategory } from './openCategory'

interface Props {
  visible: boolean
  onClose: () => void
}

/** A panel with all categories, at the right edge of the screen. */
export function CategoriesModal({ visible, onClose }: Props) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const { width } = useWindowDimensions()
  const categories = useAppSelector((state) => state.categoryList.list)
  const [picked, setPicked] = useState<CategoryRecord | null>(null)

  const isMissing = visible && !categories.length
  useEffect(() => {
    if (isMissing) void dispatch(fetchCategories())
  }, [dispatch, isMissing])

  const pick = (category: CategoryRecord) => {
    setPicked(category)
    onClose()
  }
  const openPicked = () => {
    setPicked(null)
    if (picked) openCategory(picked, navigation)
  }

  return (
    <Overlay visible={visible} onClose={onClose} onClosed={openPicked} label="All Categories">
      {(progress) => {
        const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] })
        return (
          <Animated.View style={[styles.panel, { transform: [{ translateX }] }]}>
            <Heading style={styles.title}>All Categories</Heading>
            <CategoryList items={categories} onPick={pick} placeholder="Search in categories" />
          </Animated.View>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: '7.5%',
    right: 0,
    width: '85%',
    height: '85%',
    paddingTop: 16,
    backgroundColor: colors.surface,
    borderTopLeftRadius: radii.sheet,
    borderBottomLeftRadius: radii.sheet,
    ...shadows.dialog,
  },
  title: { paddingHorizontal: edge },
})
