/** The kinds of fields that an endpoint can declare. Each has its limit; `Field` says how to make one optional. */
import type { FilePart } from '@/core/api/types'
import { toCents } from '@/toolkit/rules/money'
import { readShape, refuseField, required, tooMany, type Field, type Shape, type Values } from './field'
import type { FileKind } from './fileKinds'
import { PrivateFile, Upload } from './uploads'

/** Stands for a text of which the app's type says no more than that it is one. */
export type AnyText = string & { readonly any: true }

const notValid = (name: string) => refuseField(name, 'is not valid')

/** A field that travels as one text; inside JSON it may be a number or a flag. `parse` gives nothing for a wrong one. */
const scalar = <Value, Sent = string>(parse: (text: string, name: string) => Value | undefined) =>
  required<Value, Sent>((sent, name) => {
    const value = typeof sent === 'object' ? undefined : parse(String(sent), name)
    if (value === undefined) throw notValid(name)
    return value
  })

/** A text with the blanks around it: a password. */
export const exactText = (most: number) =>
  scalar((sent, name) => {
    if (sent.length > most) throw refuseField(name, `is too long: ${most.toLocaleString('en-US')} characters at most`)
    return sent.includes('\0') ? undefined : sent
  })

/** A text without the blanks around it. Browsers send each line end as two characters; here it is one again. */
export const text = (most: number) =>
  scalar((sent, name) => exactText(most).read(sent.trim().replaceAll('\r\n', '\n'), name))

/** A text of a fixed form. The pattern names its beginning, its end and its length. */
export const matching = (pattern: RegExp) => scalar((sent) => (pattern.test(sent) ? sent : undefined))

/** The id of a record, a device or a card. */
export const id = matching(/^[\w-]{1,100}$/)

export const choice = <const Choice extends string>(...choices: Choice[]) =>
  scalar<Choice, Choice | AnyText>((sent) => choices.find((one) => one === sent))

const flags = new Map(Object.entries({ 1: true, true: true, 0: false, false: false }))

/** "1" or "0". Left out, it is off. */
export const flag = scalar<boolean, '1' | '0' | 'true' | 'false' | AnyText>((sent) => flags.get(sent)).or(false)

const numberOf = (form: RegExp, least: number, most: number) =>
  scalar((sent, name) => {
    if (!form.test(sent)) return undefined
    if (Number(sent) < least || Number(sent) > most) throw refuseField(name, `must be between ${least} and ${most}`)
    return Number(sent)
  })

export const whole = (least: number, most: number) => numberOf(/^-?\d+$/, least, most)

export const decimal = (least: number, most: number) => numberOf(/^-?(\d+(\.\d*)?|\.\d+)$/, least, most)

/** Lists begin with page 1. */
export const page = whole(1, 100_000).or(1)

/** An amount, sent in dollars as digits with at most one dot. The handler gets whole cents. */
export const cents = scalar((sent) => (/^(\d{1,12}(\.\d*)?|\.\d+)$/.test(sent) ? toCents(Number(sent)) : undefined))

/** A day or time that the calendar has. It stays a text, as it is the wall clock of its record. */
const onCalendar = (form: RegExp, completed: (sent: string) => string) =>
  scalar((sent) => {
    const stamp = `${completed(sent)}.000Z`
    return form.test(sent) && new Date(stamp).toJSON() === stamp ? sent : undefined
  })

/** "2026-03-01" */
export const date = onCalendar(/^\d{4}-\d\d-\d\d$/, (sent) => `${sent}T00:00:00`)

/** "17:05" */
export const time = onCalendar(/^\d\d:\d\d$/, (sent) => `2000-01-01T${sent}:00`)

/** "2026-03-01 17:05:00" */
export const dateTime = onCalendar(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/, (sent) => sent.replace(' ', 'T'))

/** A file whose content is of one of these kinds. Only people who are logged in can send one. */
export const file = (...kinds: [FileKind, ...FileKind[]]) =>
  required<Upload, FilePart>(
    (sent, name) => {
      if (sent instanceof Upload) return sent
      throw notValid(name)
    },
    { kinds },
  )

/** The bytes of a file that only its record keeps: a photo of somebody's papers. */
export const privateFile = (...kinds: [FileKind, ...FileKind[]]) =>
  required<Buffer, FilePart>(
    (sent, name) => {
      if (sent instanceof PrivateFile) return sent.bytes
      throw notValid(name)
    },
    { kinds, isPrivate: true },
  )

/** A name that the form repeats ("image[]"), or a list inside JSON. Left out, it is an empty list. */
export const list = <Value, Sent>(item: Field<Value, Sent>, most: number) =>
  required<readonly Value[], readonly Sent[]>(
    (sent, name) => {
      if (!Array.isArray(sent)) throw notValid(name)
      if (sent.length > most) throw tooMany(name, most)
      return sent.map((one) => item.read(one, name))
    },
    { ...item.traits, most },
  ).or<readonly Value[]>([])

/** "3,14,15". Left out, it is an empty list. */
export const commaList = <Value>(item: Field<Value>, most: number) =>
  scalar((sent, name) => list(item, most).read(sent.split(/, ?/), name)).or<readonly Value[]>([])

/** A record inside JSON. Members that the shape doesn't name are left behind. */
export const record = <Fields extends Shape>(shape: Fields) =>
  required<Values<Fields>, never>((sent, name) => {
    if (typeof sent !== 'object' || Array.isArray(sent)) throw notValid(name)
    const members = new Map(Object.entries(sent ?? {}))
    return readShape(shape, (member) => members.get(member))
  })

/**
 * Fields that the app sends and that tell nothing new here: `{ order_id: id, ...unread('order_status') }`. They are left
 * behind, so there is nothing but their names, for the type check. What a person has typed never belongs here.
 */
export const unread = <Name extends string>(..._names: Name[]) =>
  ({}) as Record<Name, Field<undefined, string | readonly string[] | undefined>>

/** JSON in a text: `json(list(record({ type: id, value: text(20) }), 50))`. */
export const json = <Value>(content: Field<Value>) =>
  scalar((sent, name) => {
    try {
      return content.read(JSON.parse(sent), name)
    } catch (error) {
      throw error instanceof SyntaxError ? notValid(name) : error
    }
  })
