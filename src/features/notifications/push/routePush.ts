import { goToLogin } from '@/core/session/session'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppThunk } from '@/core/store/state'
import type { Opener } from '@/navigation/routes'
import { lastPart } from '@/toolkit/rules/links'
import { openSubject, type Subject } from '../openSubject'
import type { PushKind } from '../types'
import { readPush, type PushPayload } from './pushTarget'

type Show = (id: string, navigation: Opener) => void

/**
 * A screen that only needs an id, which guests reach too, or the subject whose record is loaded first and which only its
 * owner can open.
 */
const targets: Record<PushKind, Show | Subject> = {
  SELLER_FOLLOW: (store, navigation) => navigation.navigate('SellerProductsList', { sellerId: lastPart(store) }),
  EVENT_DETAILS: (event_id, navigation) => navigation.navigate('eventdetails', { event_id }),
  FEED_DETAILS: (feed_id, navigation) => navigation.navigate('FeedDetailScreen', { feed_id }),
  JOB_DETAILS: (job_id, navigation) => navigation.navigate('JobDetailScreen', { job_id }),
  DEALS_DETAILS: (deals_id, navigation) => navigation.navigate('DealsDetails', { deals_id }),
  DEAL_PURCHASE: (deals_id, navigation) => navigation.navigate('BuyDealsDetail', { deals_id }),
  PRODUCT_DETAILS: (product_id, navigation) => navigation.navigate('productDetail', { product_id }),
  COMMUNITY_DETAILS: (communityId, navigation) => navigation.navigate('CommunitiesView', { communityId }),
  COMMUNITY_REQUESTS: (communityId, navigation) => navigation.navigate('CommunityAnalytic', { communityId }),
  INQUIRY: (_, navigation) => navigation.navigate('ContactUsFormList'),
  CHAT: (_, navigation) => navigation.navigate('chatScreen', { jumpTo: 0 }),
  OPEN_VICINORA_DOOR_TO_DOOR: 'doorToDoorListing',
  BUYER_OFFER_DETAILS: 'offer',
  SELLER_OFFER_DETAILS: 'offer',
  ORDER_DETAILS: 'order',
  ON_DEMAND_DELIVERY: 'delivery',
}

const isKnown = (kind: string): kind is PushKind => Object.hasOwn(targets, kind)

const openRecord =
  (subject: Subject, id: string, platform: string, navigation: Opener): AppThunk =>
  async (dispatch) => {
    if (platform === 'android') return dispatch(openSubject(subject, id, navigation, 'push'))
    // It loads first, and opens nothing once nobody waits for it any more.
    let open = () => {}
    const later: Opener = { navigate: (...to: never) => void (open = () => navigation.navigate(...to)) }
    await readUnderLoader(() => dispatch(openSubject(subject, id, later, 'push')))
    open()
  }

/** Opens what a push message is about. Does nothing if the kind is unknown. */
export const routePush =
  (payload: PushPayload, platform: string, navigation: Opener): AppThunk =>
  async (dispatch, getState) => {
    const { kind, id } = readPush(payload)
    if (!isKnown(kind)) return
    const target = targets[kind]
    if (typeof target === 'function') return target(id, navigation)

    if (getState().user.userData) await dispatch(openRecord(target, id, platform, navigation))
    const { user, window } = getState()
    if (!user.paused) return
    // The login has ended, perhaps only now. Whoever comes back to it goes on to what they have tapped.
    goToLogin()
    const stopWaiting = listen(ListenerNames.SESSION.CHANGED, () => {
      stopWaiting()
      if (getState().window === window) void dispatch(routePush(payload, platform, navigation))
    })
  }
