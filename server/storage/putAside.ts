import { existsSync, renameSync } from 'node:fs'

/** A database that wasn't closed keeps its latest changes in the files beside it. */
const parts = ['', '-wal', '-shm']

/** Moves a database to a name that no earlier copy has, and says so. */
export function putAside(file: string, reason: string) {
  if (!existsSync(file)) return
  const isTaken = (name: string) => parts.some((part) => existsSync(name + part))
  let copy = `${file}.old`
  for (let number = 2; isTaken(copy); number++) copy = `${file}.old${number}`
  for (const part of parts) if (existsSync(file + part)) renameSync(file + part, copy + part)
  console.log(`${reason} A new neighbourhood begins; the old one is kept in ${copy}`)
}
