import type { Choice } from './consoleAction'
import type { Waiting } from './consoleService'

interface Overview {
  actions: { label: string; choices: Choice[] }[]
  waiting: Waiting[]
}

interface Console {
  address: string
}

export const overviewOf = async ({ address }: Console): Promise<Overview> =>
  (await fetch(`${address}/console/overview`)).json()

async function act({ address }: Console, label: string, action: number | undefined, id = '') {
  const body = new URLSearchParams({ action: String(action), id })
  const response = await fetch(`${address}/console/act`, { method: 'POST', body })
  if (!response.ok) throw new Error(`${label}: ${((await response.json()) as { message: string }).message}`)
}

/** Presses a button of the console page for one record, as its page would. Throws what the page would show. */
export async function pressInConsole(backend: Console, label: string, id: string) {
  const { actions } = await overviewOf(backend)
  const action = actions.findIndex((one) => one.label === label)
  await act(backend, label, action, id)
}

/** Presses the one button of what waits that fits, and gives its words. Without one, there is nothing to press. */
export async function pressWaiting(backend: Console, fits: (row: Waiting) => boolean) {
  const [next, ...others] = (await overviewOf(backend)).waiting.filter((row) => row.id && fits(row))
  if (others.length) throw new Error(`More than one step waits: ${others.map(({ step }) => step).join(', ')}`)
  if (next) await act(backend, next.step, next.action, next.id)
  return next?.step
}
