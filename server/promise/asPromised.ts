import type { ResponseEnvelope } from '@/core/types'
import { answers } from './answers'
import { beyond } from './beyond'
import type { Fields } from './fields'

/** What the app reads beside an answer's data. */
const envelope = ['status', 'success', 'sucess', 'message', 'advData', 'suggestionData']

const promises: Readonly<Record<string, boolean | Fields>> = answers

/**
 * An answer with no more than an existing marketplace server promises, and what this back-end says beyond that. So every test
 * proves that the app needs nothing else.
 */
export function asPromised(path: string, answer: ResponseEnvelope, more: object = beyond): ResponseEnvelope {
  const isMore = (name: string) => Object.hasOwn(more, name)

  function cut(value: unknown, promised: true | Fields, place: string): unknown {
    if (promised === true || typeof value !== 'object' || value === null) return value
    if (Array.isArray(value)) return value.map((row) => cut(row, promised, place))
    const kept: Record<string, unknown> = {}
    for (const [name, field] of Object.entries(value)) {
      const inner = `${place}.${name}`
      if (Object.hasOwn(promised, name)) kept[name] = cut(field, promised[name]!, inner)
      else if (isMore(name) || isMore(inner)) kept[name] = field
    }
    return kept
  }

  const beside = Object.entries(answer).filter(([name]) => envelope.includes(name) || isMore(name))
  // A refusal has no data but what its caller reads of it.
  const promised = answer.status ? promises[path] : true
  return { ...Object.fromEntries(beside), data: promised ? cut(answer.data, promised, path) : [] }
}
