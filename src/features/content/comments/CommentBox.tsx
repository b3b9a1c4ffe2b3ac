import type { Ref } from 'react'
import type { TextInputInstance } from 'react-native'
import { useUser } from '@/core/store/hooks'
import { isAtDesk } from '@/platform/atDesk'
import { useOpenStore } from '@/features/people/useOpenStore'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { LineInput } from '@/toolkit/ui/fields/LineInput'
import { keepsFocus } from '@/toolkit/ui/keyboard/keepsFocus'
import { Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Spinner } from '@/toolkit/ui/states/Spinner'

interface Props {
  value: string
  onChange: (text: string) => void
  onSend: () => void
  busy: boolean
  disabled: boolean
  /** The user's own picture stands before the input. */
  withPicture?: boolean
  /** Makes it a reply box. */
  replyTo?: string
  autoFocus?: boolean
  inputRef?: Ref<TextInputInstance>
}

const placeholder = 'Write a comment'

/** One line to write in. It takes the free width of its row. */
export function CommentBox({
  value,
  onChange,
  onSend,
  busy,
  disabled,
  withPicture,
  replyTo,
  autoFocus,
  inputRef,
}: Props) {
  const user = useUser()
  const openStore = useOpenStore()
  const requireLogin = useRequireLogin()
  const send = () => requireLogin(onSend)

  return (
    <Row fill gap={12}>
      {withPicture && user && (
        <Touch label="Your store page" hitSlop={6} onPress={() => openStore(user.user_id)}>
          <Avatar source={user.profile} name={user.first_name} size={32} />
        </Touch>
      )}
      <Row fill gap={12} padX={12} ground="page" radius="field" style={{ height: 44 }}>
        <LineInput
          ref={inputRef}
          accessibilityLabel={replyTo === undefined ? placeholder : `Your reply to ${replyTo}`}
          placeholder={placeholder}
          returnKeyType="done"
          autoFocus={autoFocus}
          // At a desk, the next one can be typed right after it.
          blurOnSubmit={!isAtDesk()}
          readOnly={disabled}
          value={value}
          onChange={onChange}
          onSubmit={send}
        />
        {value !== '' &&
          (busy ? (
            <Spinner />
          ) : (
            <Row {...keepsFocus}>
              <IconButton icon="send" label="Send" color="action" size={20} onPress={send} />
            </Row>
          ))}
      </Row>
    </Row>
  )
}
