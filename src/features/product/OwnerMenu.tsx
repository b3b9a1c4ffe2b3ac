import { useNavigation } from '@react-navigation/native'
import { useState, type ComponentType } from 'react'
import { alert, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { slot } from '@/core/slots'
import { useAppDispatch } from '@/core/store/hooks'
import { dropMedia } from '@/features/content/itemMedia'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import type { IconName } from '@/toolkit/theme/icons'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { ActionSheet } from '@/toolkit/ui/overlays/ActionSheet'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { availableAgain, changeStatus } from './changeStatus'
import { MarkSoldForm } from './menu/MarkSoldForm'
import { productKind } from './productKind'
import { deleteListing } from './requests'
import { ownerActions, type OwnerAction, type OwnersStatus } from './rules/ownerActions'
import { productSetStatus } from './rules/productStatus'
import { refusals } from './rules/refusals'
import { isSold } from './rules/stock'
import type { Product } from './types'

declare module '@/core/slots' {
  interface Slots {
    /** The listing form's page that asks for the price and stock of each combination, and marks the product available. */
    restockVariants: () => Promise<{ default: ComponentType<{ product: Product; onClosed: () => void }> }>
  }
}

const RestockVariants = loadedLater(
  () => slot('restockVariants')[0]!(),
  () => null,
)

const { MarkedPending, MarkedAvailable } = productSetStatus

interface Props {
  product: Product
  /** What opens the menu: a `RoundButton` on a picture, by default the plain dots of a header. */
  button?: ComponentType<{ icon: IconName; label: string; onPress: () => void }>
}

const confirm = (title: string, text: string, onYes: () => void) =>
  alert(title, text, [{ text: 'Yes', onClick: onYes }, { text: 'No' }])

/** The menu with which the owner of a listing edits, marks or deletes it. Deleting closes the screen that holds it. */
export function OwnerMenu({ product, button: Button = IconButton }: Props) {
  const { product_id, product_status, variants } = product
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const [shown, setShown] = useState<'menu' | 'soldReason' | 'restock'>()
  const close = () => setShown(undefined)

  const mark = (status: OwnersStatus) => () => underLoader(dispatch(changeStatus(product_id, status)))

  // The loader holds the user on this page, which the answer closes.
  const remove = async () => {
    const { ok, failure } = await underLoader(deleteListing({ product_id }))
    if (failure) return
    if (!ok) return toast('Some error occurred.', { type: 'danger' })
    navigation.goBack()
    dispatch(dropMedia('product', product_id))
    dispatch(productKind.removed(product_id))
    toast('Listing deleted successfully.', { type: 'success' })
  }

  const steps: Record<OwnerAction, () => void> = {
    Edit: () => (isSold(product) ? toast(refusals.editingSold) : navigation.navigate('addDetail2', { product_id })),
    'Mark Pending': () => confirm('Mark Pending', 'Mark this listing as pending ?', mark(MarkedPending)),
    'Mark Sold': () => setShown('soldReason'),
    'Mark Available': variants.length
      ? () => setShown('restock')
      : () => confirm(...availableAgain, mark(MarkedAvailable)),
    'Delete Listing': () => confirm('Delete listing', 'Are you sure you want to delete this listing ?', remove),
  }

  const actions = ownerActions(product_status).map((label) => ({
    label,
    onPress: steps[label],
    destructive: label === 'Delete Listing',
  }))

  return (
    <>
      <Button icon="dots-vertical" label="Listing options" onPress={() => setShown('menu')} />
      <ActionSheet visible={shown === 'menu'} onClose={close} actions={actions} />
      <Dialog visible={shown === 'soldReason'} onClose={close} title="Mark Sold Reason">
        <MarkSoldForm productId={product_id} onSent={close} />
      </Dialog>
      {shown === 'restock' && <RestockVariants product={product} onClosed={close} />}
    </>
  )
}
