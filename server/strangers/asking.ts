import { accepted, Refusal, refused } from '../api/answers'
import type { Caller, Endpoint } from '../api/endpoints'
import { readShape } from '../api/field'
import { transact } from '../api/transact'
import type { TestBackend } from '../testing'
import type { Question } from './questions'
import { watchRows, type Change } from './watchRows'

export interface Outcome {
  answer: ReturnType<typeof accepted | typeof refused>
  changes: Change[]
}

type Ask = (endpoint: Endpoint, form: Question['form'], user?: Caller) => Outcome

function answerTo(handled: () => unknown) {
  try {
    return accepted(handled())
  } catch (error) {
    if (error instanceof Refusal) return refused(error)
    throw error
  }
}

/**
 * Lets a test ask endpoints, and tells what they answer and change: `await tryOut((ask) => ask(endpoint, form, user))`. All is
 * taken back afterwards, so that the next one finds the same neighbourhood.
 */
export function startTrying(server: TestBackend) {
  const takeChanges = watchRows(server.db)
  const takenBack = new Error('Taken back')

  return async <Result>(questions: (ask: Ask) => Result) => {
    let result: Result | undefined
    const call = transact(server.db, (waitFor) => {
      result = questions(({ fields, handle }, form, user) => {
        takeChanges()
        const sent = readShape(fields, (name) => form[name])
        const answer = answerTo(() => handle({ ...server, user, began: Date.now(), sender: '', fields: sent, waitFor }))
        return { answer, changes: answer.status ? takeChanges() : [] }
      })
      throw takenBack
    })
    await call.catch((error: unknown) => {
      if (error !== takenBack) throw error
    })
    return result as Result
  }
}
