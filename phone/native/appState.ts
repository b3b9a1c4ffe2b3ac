import { tell } from './bridge'
import { isIos } from './system'

let state = 'active'

function turn(next: string) {
  if (next === state) return
  state = next
  tell('appStateDidChange', { app_state: state })
}

document.addEventListener('visibilitychange', () =>
  turn(document.visibilityState === 'hidden' ? 'background' : 'active'),
)

/** Something else of the phone's is in front until it has an answer, such as a question of the system's. */
export async function whileAway<Answer>(answer: () => Promise<Answer>) {
  turn(isIos ? 'inactive' : 'background')
  try {
    return await answer()
  } finally {
    turn('active')
  }
}

export const AppState = {
  getConstants: () => ({ initialAppState: state }),
  getCurrentAppState: (done: (state: object) => void) => done({ app_state: state }),
}
