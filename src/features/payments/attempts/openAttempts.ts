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

const restored = deviceStorage
  .read(storageKey)
  .then((text) => void (attempts = (JSON.parse(text ?? '[]') as Attempt[]).filter(isRecent)))
  .catch(() => {})

const save = () => deviceStorage.write(storageKey, JSON.stringify(attempts)).catch(() => {})

/** The id of the attempt that is open for this, or of a new one. */
export async function openAttempt({ payer, item, amount }: Omit<Attempt, 'id' | 'at'>) {
  await restored
  const recent = attempts.filter(isRecent)
  const open = recent.find((one) => one.payer === payer && one.item === item && one.amount === amount)
  const id = open?.id ?? newAttemptId()
  attempts = [...recent.filter((one) => one !== open), { id, payer, item, amount, at: Date.now() }]
  await save()
  return id
}

export async function closeAttempts(isOver: (attempt: Attempt) => boolean) {
  await restored
  attempts = attempts.filter((one) => !isOver(one))
  await save()
}
