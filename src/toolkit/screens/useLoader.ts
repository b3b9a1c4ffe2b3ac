import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { client } from '@/core/api/client'
import { whenConnected } from '@/core/api/whenConnected'
import { isPremium } from '@/core/session/rules'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { useAppSelector } from '@/core/store/hooks'
import type { AppState, AppThunk } from '@/core/store/state'
import type { PictureSource } from '../ui/media/AppImage'
import { createLoader, type Ask, type Loader, type LoadState, type Reason } from './loader'
import { useIsShown } from './useIsShown'
import { useNews } from './useNews'

/** What `List` and `LoadedPage` need to know of the request that fills them. */
export interface Loading {
  state: LoadState
  /** What the server said, if it refused. */
  refusal: string | null
  /** Shown in place of those words. */
  refusalText?: string
  /** Shows what a refusal is about. */
  picture?: PictureSource
  /** The user has asked for a reload, and it is under way. */
  isReloading: boolean
  /** Loads from the start. What is shown stays until the answer has come. */
  reload: () => void
  /** Repeats the request that failed. */
  retry: () => void
}

export interface LoaderOptions {
  /** Loads again when this changes, and keeps what is shown until then. */
  version?: number
  /** Saves the first request if the store already has its answer. */
  isFresh?: () => boolean
  /** Loads again whenever the screen comes back to the front, for what other people change all the time. */
  reloadsOnReturn?: boolean
  /** Loads again when a push has arrived, for what pushes tell of. */
  followsPushes?: boolean
  /** Loads no more once it has arrived, for what a form begins with: nothing may change below what has been typed. */
  loadsOnce?: boolean
}

const userOf = (state: AppState) => state.user.userData?.user_id

/** What is shown belongs to one edition. With a new name, picture or crown of one's own, all that shows people has grown old. */
const editionOf = ({ user: { userData } }: AppState, version = 0) =>
  [userData?.user_id, userData?.first_name, userData?.profile, isPremium(userData), version].join(' ')

/** The requests that were sent ahead of their screens, by key. */
const headStarts = new Map<string | null, { user: string | undefined; loader: unknown; edition: string }>()

/** Asks for what a screen is about to show. Its `useLoader` takes that over, if it comes soon with this key and version. */
export const loadAhead =
  <Data>(ask: Ask<Data>, key: string, version?: number): AppThunk =>
  (_, getState) => {
    const user = userOf(getState())
    const loader = createLoader<Data>()
    headStarts.set(key, { user, loader, edition: editionOf(getState(), version) })
    setTimeout(() => headStarts.delete(key), 10_000)
    return loader.load('update', ask)
  }

function firstLoader<Data>(key: string | null, user: string | undefined) {
  const early = headStarts.get(key)
  return early && early.user === user ? (early.loader as Loader<Data>) : createLoader<Data>()
}

/** A new key starts from nothing. A guest who logs in keeps what they see until it has loaded again. */
function useLoaderFor<Data>(key: string | null, user: string | undefined) {
  const [held, setHeld] = useState(() => ({ key, loader: firstLoader<Data>(key, user) }))
  if (held.key !== key) setHeld({ key, loader: createLoader<Data>() })
  return held.loader
}

/** Decides when a screen asks the server. Screens use it through `useRequest`, `useList` and `useDetail`. */
export function useLoader<Data>(ask: Ask<Data>, key: string | null, options: LoaderOptions = {}) {
  const { version, isFresh, reloadsOnReturn, followsPushes, loadsOnce } = options
  const user = useAppSelector(userOf)
  const loader = useLoaderFor<Data>(key, user)
  const loaded = useSyncExternalStore(loader.subscribe, loader.get)
  const isShown = useIsShown()
  const asked = useRef<{ loader: unknown; edition: string }>(null)
  const retries = useRef(0)
  const hasNews = useRef(false)

  const load = (reason: Reason) => {
    if (key !== null && !(loadsOnce && loader.get().state === 'done')) void loader.load(reason, ask)
  }
  const retry = () => load(loaded.reason === 'more' ? 'more' : 'update')

  // Nothing loads out of sight. What was lost or has grown old in the meantime loads on return.
  const edition = useAppSelector((state) => editionOf(state, version))
  const catchUp = useEffectEvent(() => {
    const isOld = asked.current !== null && (reloadsOnReturn || hasNews.current)
    hasNews.current = false
    const before = asked.current ?? headStarts.get(key)
    headStarts.delete(key)
    asked.current = { loader, edition }
    retries.current = 0
    if (before?.loader !== loader && isFresh?.()) loader.skip()
    else if (before?.loader !== loader || before.edition !== edition || isOld) load('update')
    else if (loaded.isLost) retry()
  })
  useEffect(() => {
    if (isShown) catchUp()
  }, [isShown, loader, edition])

  const takeNews = () => {
    if (isShown) load('update')
    else hasNews.current = true
  }
  useNews(takeNews, followsPushes === true)
  // A login that was missing is back.
  const followLogin = useEffectEvent(() => {
    if (client.currentUser()?.user_id === user) takeNews()
  })
  useEffect(() => listen(ListenerNames.SESSION.CHANGED, () => followLogin()), [])

  const retryByItself = useEffectEvent(() => {
    retries.current += 1
    retry()
  })
  useEffect(() => {
    if (loaded.state === 'done' && !loaded.isBusy) retries.current = 0
    if (isShown && loaded.isLost) return whenConnected(() => retryByItself(), retries.current)
  }, [isShown, loaded])

  const loading: Loading = {
    state: key === null ? 'done' : loaded.state,
    refusal: loaded.refusal,
    isReloading: loaded.isBusy && loaded.reason === 'reload',
    reload: () => load('reload'),
    retry,
  }
  return {
    loading,
    data: loaded.data,
    isLoadingMore: loaded.isBusy && loaded.reason === 'more',
    loadMore: () => {
      if (!loader.get().isBusy) load('more')
    },
  }
}
