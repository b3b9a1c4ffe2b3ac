import { useEffect, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { push, type PushMessage } from '@/platform/push'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { DropCard } from './push/DropCard'
import { openPush } from './push/openPush'
import { receivePush } from './push/receivePush'
import { replacesBanner } from './push/replacesBanner'

/** Shows push messages that arrive while the app is open. */
export function PushBanner() {
  const dispatch = useAppDispatch()
  const [shown, setShown] = useState<{ message: PushMessage; at: number } | null>(null)

  useEffect(
    () =>
      push.onArrival((arrived) => {
        const isWanted = dispatch(receivePush(arrived))
        const next = { message: arrived, at: Date.now() }
        if (isWanted) setShown((now) => (!now || replacesBanner(arrived, now.message) ? next : now))
        return isWanted
      }),
    [dispatch],
  )

  if (!shown) return null
  const { message, at } = shown
  const { title, body } = message
  const label = [title, body].filter(Boolean).join(', ')
  const close = () => setShown(null)
  const open = () => {
    close()
    void dispatch(openPush(message))
  }

  return (
    <DropCard key={at} label={label} onClosed={close}>
      {(leave) => (
        <Row gap={12} pad={12}>
          <Touch label={label} onPress={open} style={{ flex: 1 }}>
            <Row gap={12}>
              <Row justify="center" ground="chosen" radius="full" style={{ width: 40, height: 40 }}>
                <Icon name="bell" size={20} color="action" />
              </Row>
              <Column fill>
                {title ? (
                  <Text variant="title" lines={1}>
                    {title}
                  </Text>
                ) : null}
                <Text lines={2}>{body}</Text>
              </Column>
            </Row>
          </Touch>
          <IconButton icon="x" label="Close" onPress={leave} />
        </Row>
      )}
    </DropCard>
  )
}
