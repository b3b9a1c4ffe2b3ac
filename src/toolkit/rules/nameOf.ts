/** What a table calls one of its codes: `nameOf({ pending: '0' }, '0')` is "pending". Undefined for an unknown code. */
export const nameOf = <Name extends string>(codes: Record<Name, string>, code: unknown) =>
  (Object.keys(codes) as Name[]).find((name) => codes[name] === String(code))
