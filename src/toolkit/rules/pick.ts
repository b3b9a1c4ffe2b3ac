/** Some of a record's fields, as they are: `{ ...pick(event, 'type', 'timezone'), id }`. */
export const pick = <Whole extends object, Name extends keyof Whole>(whole: Whole, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, whole[name]])) as Pick<Whole, Name>
