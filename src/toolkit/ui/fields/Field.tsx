import {
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { View, type ViewInstance } from 'react-native'
import { useReveal, type Control } from '../keyboard/useReveal'
import { Column, Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

/** A text only marks the field. A form hands over a new object at each failed attempt, which also calls for the field. */
export type FieldError = string | { message: string }

export interface FieldNotes {
  error?: FieldError | null
  /** Stands below the field while it has no error. */
  help?: string
}

/** For the element that takes the focus, so that screen readers tell the error with it. */
export interface ControlProps {
  ref: (control: Control | null) => void
  'aria-invalid': boolean
  'aria-describedby': string | undefined
  accessibilityHint: string | undefined
}

interface Props extends FieldNotes {
  /** Plain children take the focus as a whole. */
  children: ReactNode | ((control: ControlProps) => ReactNode)
  ref?: Ref<Control>
}

/**
 * Makes anything a field of a form: it shows its error below, comes into view and takes the focus. The fields of the
 * toolkit stand in one already; put it around others, such as stars or a row of chips.
 */
export function Field({ error, help, children, ref }: Props) {
  const frame = useRef<ViewInstance>(null)
  const [control, setControl] = useState<Control | null>(null)
  const noteId = useId()
  const reveal = useReveal()
  const message = typeof error === 'string' ? error : error?.message
  const note = message || help

  useImperativeHandle(ref, () => control as Control, [control])

  const call = typeof error === 'object' ? error : null
  const isReady = control !== null || typeof children !== 'function'
  const answerCall = useEffectEvent(() => frame.current && reveal(frame.current, control ?? frame.current))
  useEffect(() => {
    if (call && isReady) answerCall()
  }, [call, isReady])

  return (
    <Column ref={frame} gap={4}>
      {typeof children === 'function'
        ? children({
            ref: setControl,
            'aria-invalid': !!message,
            'aria-describedby': note ? noteId : undefined,
            accessibilityHint: note,
          })
        : children}
      {note ? (
        <Row id={noteId} gap={4} align="start">
          {message ? (
            <View style={{ paddingTop: 1 }}>
              <Icon name="alert-circle" size={14} color="error" />
            </View>
          ) : null}
          <Text variant="note" color={message ? 'error' : 'secondary'} style={{ flexShrink: 1 }}>
            {note}
          </Text>
        </Row>
      ) : null}
    </Column>
  )
}
