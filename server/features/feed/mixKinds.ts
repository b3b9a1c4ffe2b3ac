const postsInARow = 3

/** After every third post comes one of the other kinds, which take turns. Once the posts are over, only these follow. */
export function mixKinds<Item>(posts: readonly Item[], others: readonly (readonly Item[])[]): Item[] {
  const most = Math.max(0, ...others.map(({ length }) => length))
  const inTurn = Array.from({ length: most }, (_, turn) =>
    others.flatMap((items) => items.slice(turn, turn + 1)),
  ).flat()
  const mixed = posts.flatMap((post, place) => ((place + 1) % postsInARow ? [post] : [post, ...inTurn.splice(0, 1)]))
  return [...mixed, ...inTurn]
}
