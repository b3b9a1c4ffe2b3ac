const shortForms = { street: 'St', avenue: 'Ave', road: 'Rd' }

/** A street as the carriers write it: "31 Baker St". */
export const shortStreet = (street: string) =>
  street.replace(/\b(street|avenue|road)\b/gi, (word) => shortForms[word.toLowerCase() as keyof typeof shortForms])
