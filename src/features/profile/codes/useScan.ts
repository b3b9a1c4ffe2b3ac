import { useRef, useState } from 'react'
import { whenConnected } from '@/core/api/whenConnected'
import { alert, toast } from '@/core/signals/overlays'
import { readUnderLoader, underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { openItem } from '@/features/content/openItem'
import { eventDetails } from '@/features/events/eventDetails'
import { refreshFollowCounts } from '@/features/people/following'
import { personKind } from '@/features/people/personKind'
import { addFollow } from '@/features/people/requests'
import { network } from '@/platform/network'
import { readCode } from './readCode'

/** Milliseconds after which a code that wasn't read has gone. Shown anew, it counts again. */
const outOfSight = 2000

/**
 * Acts on what the camera reads. One code counts for each opening of the screen: after it `isDone`, and until then other
 * codes are only told about. `showFollowed` opens what comes after following the person of a profile's code.
 */
export function useScan(showFollowed: (userId: string) => void) {
  const user = useUser()
  const dispatch = useAppDispatch()
  const [isDone, setDone] = useState(false)
  /** Codes wait while another one is acted on, and for good once that has led somewhere. */
  const isBusy = useRef(false)
  /** When each code was last read. That happens again and again while it is in sight, and it is dealt with once. */
  const seenAt = useRef(new Map<string, number>())

  /** These resolve with whether the code has led anywhere. */
  async function follow(userId: string) {
    if (userId === user?.user_id) {
      alert('QR Code', 'You can not follow yourself.')
      return true
    }
    const { ok, sent } = await underLoader(addFollow({ follow_user_id: userId }))
    if (ok) {
      dispatch(personKind.changed(userId, { isFollowed: true }))
      void dispatch(refreshFollowCounts())
    }
    if (sent) showFollowed(userId)
    return sent
  }

  async function act({ kind, id }: NonNullable<ReturnType<typeof readCode>>) {
    if (kind === 'profile') return follow(id)
    if (kind === 'event' && !(await readUnderLoader(() => dispatch(eventDetails.load(id))))) return false
    openItem(kind, id)
    return true
  }

  async function read(text: string) {
    const isInSight = Date.now() - (seenAt.current.get(text) ?? 0) < outOfSight
    if (isBusy.current && !isInSight) return
    seenAt.current.set(text, Date.now())
    if (isInSight) return
    const code = readCode(text)
    if (!code) return toast('This is not a Vicinora code.')
    isBusy.current = true
    if (await act(code)) return setDone(true)
    isBusy.current = false
    if (!(await network.isOnline())) whenConnected(() => seenAt.current.delete(text))
  }

  return { isDone, read: (text: string) => void read(text) }
}
