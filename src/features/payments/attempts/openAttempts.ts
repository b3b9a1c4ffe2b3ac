import { deviceStorage } from '@/platform/deviceStorage'
import { newAttemptId } from '../newAttemptId'

/** One person's try to pay one amount for one item. */
interface Attempt {
  id: string
  payer: string | undefined
  item: string
  amount: string
  /** When it was last sent. */
  at: number
}

const storageKey = 'open payment attempts'

/** After a day the same purchase is a new wish, to which the server must not just repeat its old answer. */
const isRecent = ({ at }: Attempt) => Date.now() - at < 86_400_000

/**
 * Those that the server hasn't answered. They are kept on the device: whoever has lost an answer may well restart the
 * app or log in anew before trying again. A storage that fails stops no payment.
 */
let attempts: Attempt[] = []
let isKept = true

/** What the device keeps, since another tab of the browser may have opened or closed some. */
async function read() {
  if (!isKept) return attempts
  try {
    return (JSON.parse((await deviceStorage.read(storageKey)) ?? 'null') as Attempt[] | null) ?? attempts
  } catch {
    return attempts
  }
}

let lastChange = Promise.resolve()

/** Changes them once all earlier changes are kept. */
function change(next: (recent: Attempt[]) => Attempt[]) {
  lastChange = lastChange.then(async () => {
    attempts = next((await read()).filter(isRecent))
    isKept = await deviceStorage.write(storageKey, JSON.stringify(attempts)).then(
      () => true,
      () => false,
    )
  })
  return lastChange
}

/** The id of the attempt that is open for this, or of a new one. */
export async function openAttempt({ payer, item, amount }: Omit<Attempt, 'id' | 'at'>) {
  let id = newAttemptId()
  await change((recent) => {
    const open = recent.find((one) => one.payer === payer && one.item === item && one.amount === amount)
    id = open?.id ?? id
    return [...recent.filter((one) => one !== open), { id, payer, item, amount, at: Date.now() }]
  })
  return id
}

export const closeAttempts = (isOver: (attempt: Attempt) => boolean) =>
  change((recent) => recent.filter((one) => !isOver(one)))
