interface Ordered<Item> {
  name: string
  after?: Item[]
}

/** Each item behind those that it comes `after`, and otherwise as listed. */
export function inOrder<Item extends Ordered<Item>>(items: Item[]): Item[] {
  const ordered = new Map<string, Item>()
  const add = (item: Item) => {
    if (ordered.get(item.name) === item) return
    if (!items.includes(item)) throw new Error(`"${item.name}" is needed, but no feature lists it.`)
    item.after?.forEach(add)
    if (ordered.has(item.name)) throw new Error(`The name "${item.name}" is used twice.`)
    ordered.set(item.name, item)
  }
  items.forEach(add)
  return [...ordered.values()]
}
