import { StackActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { MyPopUpClass, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { ownerActions, type OwnerAction } from './ownerActions'
import { products } from './products'
import { deleteListing, setStatusToGiven } from './requests'

interface Props {
  productId: string
  status: string | null | undefined
  onEdit: () => void
  onMarkSold: () => void
  /** Replaces the default action, for listings with variants whose stock must be entered first. */
  onMarkAvailable?: () => void
}

const confirm = (title: string, text: string, onYes: () => void) =>
  MyPopUpClass.alert(title, text, [{ text: 'Yes', onClick: onYes }, { text: 'No' }])

/** The menu with everything that the owner of a listing can do with it. */
export function OwnerMenu({ productId, status, onEdit, onMarkSold, onMarkAvailable }: Props) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const isLoggedIn = useUser() !== null
  const [isOpen, setOpen] = useState(false)
  const { MarkedPending, MarkedAvailable } = constTypes.productSetStatus

  // The loader holds the user on this page, which each answer closes or replaces.
  const markPending = async () => {
    const { ok } = await underLoader(setStatusToGiven(productId, MarkedPending))
    if (!ok) return
    dispatch(products.changed(productId, { product_status: MarkedPending }))
    navigation.goBack()
  }

  const markAvailable = async () => {
    const { ok } = await underLoader(setStatusToGiven(productId, MarkedAvailable))
    if (!ok) return
    dispatch(products.changed(productId, { product_status: MarkedAvailable, quantity: '1' }))
    navigation.dispatch(StackActions.replace('productDetail', { product_id: productId, fromProfile: true }))
  }

  const remove = async () => {
    const { ok, failure } = await underLoader(deleteListing({ product_id: productId }))
    if (failure) return
    if (!ok) return toast('Some error occurred.', { type: 'danger' })
    dispatch(products.removed(productId))
    toast('Listing deleted successfully.', { type: 'success' })
    navigation.goBack()
  }

  const actions: Record<OwnerAction, () => void> = {
    Edit: onEdit,
    'Mark Pending': () => confirm('Mark Pending', 'Mark this listing as pending ?', markPending),
    'Mark Sold': onMarkSold,
    'Mark Available':
      onMarkAvailable ??
      (() => confirm('Mark Available', 'Mark this listing as available for sale again ?', markAvailable)),
    'Delete Listing': () => confirm('Delete listing', 'Are you sure you want to delete this listing ?', remove),
  }

  if (!isLoggedIn) return null
  return (
    <>
      <IconButton icon="dots-vertical" label="Listing options" onPress={() => setOpen(true)} />
      <ActionSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        actions={ownerActions(status).map((label) => ({
          label,
          destructive: label === 'Delete Listing',
          onPress: actions[label],
        }))}
      />
    </>
  )
}
