import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { navigationRef, RootNavigation } from '@/navigation/RootNavigation'
import type { RouteName, RouteParams } from '@/navigation/routes'
import { isOpen, whenClosed } from '@/navigation/whenClosed'

/** What each awaited screen answers, by its route. Features add theirs next to their `RouteParams`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ScreenAnswers {}

/** Among the parameters of an awaited screen. `awaitScreen` sets it. */
export interface Asked {
  question?: string
}

type AwaitedRoute = keyof ScreenAnswers & RouteName

/** The questions whose screen is open, with the answer that the asker has already, and the new one once there is one. */
const questions = new Map<string, { earlier?: unknown; answer?: unknown }>()

/** No question of an earlier run, which a restored route may name, is taken for one of this run. */
let nextQuestion = Date.now()

// Nobody waits for an answer any more, and the next person has other cards.
listen(ListenerNames.SESSION.BEGAN_ANEW, () => questions.clear())

const asks = (question: string) => (route: { params?: Asked }) => route.params?.question === question

/**
 * Opens a screen as a question that only the caller gets the answer to. The answer comes once the screen has closed,
 * and is `undefined` if it was left in any other way: by Back, before its code had even arrived. The screen begins with an
 * `earlier` one.
 */
export function awaitScreen<Name extends AwaitedRoute>(
  name: Name,
  params: NonNullable<RouteParams[Name]>,
  earlier?: ScreenAnswers[Name],
) {
  return new Promise<ScreenAnswers[Name] | undefined>((resolve) => {
    // The second half of a double tap.
    if (navigationRef.getCurrentRoute()?.name === name) return resolve(undefined)

    const question = String(nextQuestion++)
    questions.set(question, { earlier })
    RootNavigation.push(...([name, { ...params, question }] as Parameters<typeof RootNavigation.push>))
    whenClosed(asks(question), () => {
      resolve(questions.get(question)?.answer as ScreenAnswers[Name] | undefined)
      questions.delete(question)
    })
  })
}

/** For an awaited screen: what the asker has chosen before. */
export const earlierAnswer = <Name extends AwaitedRoute>({ params }: { name: Name; params?: Asked }) =>
  questions.get(params?.question ?? '')?.earlier as ScreenAnswers[Name] | undefined

/**
 * For an awaited screen: gives the function that answers and closes it. A screen that nobody waits for leaves by itself.
 */
export function useAnswer<Name extends AwaitedRoute>(route: { name: Name; params?: Asked }) {
  const navigation = useNavigation()
  const question = route.params?.question ?? ''
  const [isAwaited] = useState(() => questions.has(question))

  useEffect(() => {
    if (!isAwaited) navigation.goBack()
  }, [navigation, isAwaited])

  return (answer: ScreenAnswers[Name]) => {
    if (!isOpen(asks(question))) return
    questions.set(question, { answer })
    navigation.goBack()
  }
}
