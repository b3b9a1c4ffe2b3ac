import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { isPremium } from '@/core/session/rules'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useSettings, useUser } from '@/core/store/hooks'
import { codeOf } from '@/features/content/kinds'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useRequest } from '@/toolkit/screens/useRequest'
import { offersPaidBoost, showsBoost } from './offer/boostRules'
import { listsReordered } from './offer/listsReordered'
import { PaidBoostDialog } from './offer/PaidBoostDialog'
import { PromoteSelectionModal } from './offer/PromoteSelectionModal'
import { askFreeBoost, getBoostStatus, getPromoteStatus } from './offer/requests'
import type { BoostItem, BoostKind } from './types'

/** They may have changed by the time that somebody comes back from paying. */
const prices = { reloadsOnReturn: true }

export type Boosting = ReturnType<typeof useBoost>

/**
 * Boosting and promoting, for a screen that lists the user's own items of a kind. Call it once in the screen, draw its
 * `dialogs` there, and give each approved item its `BoostButtons`.
 */
export function useBoost(kind: BoostKind) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const user = useUser()
  const settings = useSettings()
  const code = codeOf('BoostType', kind)

  const status = useRequest(
    () => getBoostStatus({ country_id: '1', type_id: code }),
    user && `boost of ${kind}`,
    prices,
  )
  const promotions = useRequest(getPromoteStatus, user && 'promotions', prices)
  const price = status.data?.boost_price

  // The item stays while its dialog fades away.
  const [item, setItem] = useState<BoostItem>({ id: '', title: '' })
  const [dialog, setDialog] = useState<'boost' | 'promote' | null>(null)
  const open = (which: typeof dialog, chosen: BoostItem) => {
    setItem(chosen)
    setDialog(which)
  }
  const close = () => setDialog(null)

  const [boost] = useSubmit(async (chosen: BoostItem) => {
    if (!user) return
    const { ok, failure, message } = await underLoader(askFreeBoost(kind, chosen.id, user))
    if (failure) return
    toast(message, { type: ok ? 'success' : 'danger', duration: 3000 })
    if (ok) dispatch(listsReordered(kind))
    else if (offersPaidBoost(settings, message)) open('boost', chosen)
  })

  return {
    kind,
    canBoost: !!user && showsBoost(kind, { settings, isMember: isPremium(user), isOnSale: price !== undefined }),
    canPromote: promotions.data !== null,
    /** Tries the free boost, and offers the paid one if that isn't due. */
    boost,
    promote: (chosen: BoostItem) => open('promote', chosen),
    /** For the screen's pull to reload. */
    reload: () => {
      status.reload()
      promotions.reload()
    },
    dialogs: (
      <>
        <PaidBoostDialog
          visible={dialog === 'boost'}
          onClose={close}
          kind={kind}
          item={item}
          price={price}
          onBoost={() => navigation.navigate('Boost', { isFrom: code, data: item.id, price, productName: item.title })}
        />
        <PromoteSelectionModal
          visible={dialog === 'promote'}
          onClose={close}
          options={promotions.data ?? []}
          onSave={({ day, price }) =>
            navigation.navigate('Boost', { isFrom: code, data: item.id, price, day: `${day}` })
          }
        />
      </>
    ),
  }
}
