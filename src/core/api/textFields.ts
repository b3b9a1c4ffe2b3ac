const scalars = ['string', 'number', 'boolean']

/** The plain fields of a record, all as text: a name or title of digits may arrive as a number. */
export const textFields = <Some extends object>(sent: Some): Some =>
  Object.fromEntries(
    Object.entries(sent)
      .filter(([, value]) => scalars.includes(typeof value))
      .map(([name, value]) => [name, String(typeof value === 'boolean' ? Number(value) : value)]),
  ) as Some
