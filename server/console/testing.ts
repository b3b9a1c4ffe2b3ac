import type { Choice } from './consoleAction'

interface Overview {
  actions: { label: string; choices: Choice[] }[]
}

/** Presses a button of the console page for one record, as its page would. Throws what the page would show. */
export async function pressInConsole({ address }: { address: string }, label: string, id: string) {
  const { actions } = (await (await fetch(`${address}/console/overview`)).json()) as Overview
  const action = String(actions.findIndex((one) => one.label === label))
  const response = await fetch(`${address}/console/act`, { method: 'POST', body: new URLSearchParams({ action, id }) })
  if (!response.ok) throw new Error(`${label}: ${((await response.json()) as { message: string }).message}`)
}
