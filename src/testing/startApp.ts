import { onTestFinished, vi } from 'vitest'
import { client } from '@/core/api/client'
import { authApi } from '@/core/api/endpoints'
import { updateUserData } from '@/core/session/userSlice'
import { ListenerNames } from '@/core/signals/channels'
import { emit, listen } from '@/core/signals/eventBus'
import { scopedStore } from '@/core/store/drafts'
import type { AppDispatch, AppState } from '@/core/store/state'
import { features } from '@/features'
import { settleLater } from '@/navigation/settleLater'
import { network } from '@/platform/network'
import { createStore } from '@/store'
import type { Neighbour } from '../../server/features/accounts/demoPeople'
import { startTestBackend } from '../../server/testing'
import { newDevice } from './newDevice'
import { watchRequests } from './watchRequests'

export type TestApp = Awaited<ReturnType<typeof startApp>>

/**
 * The app's own client and store, without screens, against a real local back-end of their own. Call it in a test or in
 * `beforeEach`; all of it is gone when the test ends.
 */
export async function startApp() {
  const backend = await startTestBackend()
  client.address = backend.address
  newDevice()
  const { store } = createStore()
  // No test waits for the settings.
  client.remembersAttempts = () => true
  const isOnline = vi.spyOn(network, 'isOnline')

  onTestFinished(listen(ListenerNames.ANSWER.LOST, settleLater))

  const toasts: string[] = []
  const stopListening = listen(ListenerNames.TOAST.SHOW_TOAST, ({ text }) => toasts.push(text))

  const questions: unknown[] = []
  const answers: string[] = []
  const stopAnswering = listen(ListenerNames.ALERT.POP_ALERT, ({ text, button }) => {
    questions.push(text)
    const answer = answers.shift()
    const chosen = button.find((one) => (answer === undefined ? one.isWayOut : one.text === answer))
    setTimeout(() => chosen?.onClick?.())
  })

  onTestFinished(async () => {
    stopListening()
    stopAnswering()
    isOnline.mockRestore()
    // With its session ends what the app would still have told later.
    Object.assign(client, { address: '', currentUser: () => null, owner: () => null, session: client.session + 1 })
    emit(ListenerNames.SESSION.CHANGED)
    await backend.close()
  })

  const watch = watchRequests()
  return {
    ...watch,
    backend,
    dispatch: store.dispatch,
    /** The same for another form than that of all other tries. */
    dispatchFrom: (form: string) => scopedStore(store, {}, { form }).dispatch as AppDispatch,
    /** What a form's screens have in their place, with a draft of their own of whatever has one. */
    openForm(form: string, begunIn?: string) {
      const drafts = features.flatMap(({ flows = [] }) => flows.flatMap((flow) => flow.drafts))
      const scope = Object.fromEntries(drafts.map((slice) => [slice, form]))
      const { dispatch, getState } = scopedStore(store, scope, { form, begunIn })
      return { dispatch: dispatch as AppDispatch, state: getState }
    },
    state: (): AppState => store.getState(),
    /** The texts of all toasts so far. */
    toasts,
    /** The texts of all dialogs so far. They go by their way out, as with Back. */
    questions,
    /** Has the next dialog answered by this button instead. */
    answerWith: (button: string) => void answers.push(button),
    setOnline: (online: boolean) => void isOnline.mockResolvedValue(online),
    /** Logs a demo person in, without the cost of checking a password. */
    async logIn(name: Neighbour) {
      const user = (await backend.post(authApi.GET_PROFILE, backend.signIn(name))).data!
      // It isn't one of the app's, which may have sent others meanwhile.
      watch.requests.splice(
        watch.requests.findLastIndex(({ path }) => path === authApi.GET_PROFILE),
        1,
      )
      store.dispatch(updateUserData(user))
      return user
    },
  }
}
