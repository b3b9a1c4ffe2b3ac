/** What each node points to. */
export type Graph = Map<string, string[]>

/** At least one circle of each tangle in a graph, as a path that ends where it begins. */
export function findCircles(graph: Graph): string[][] {
  const circles: string[][] = []
  const done = new Set<string>()
  const visit = (node: string, path: string[]) => {
    if (path.includes(node)) return void circles.push([...path.slice(path.indexOf(node)), node])
    if (done.has(node)) return
    for (const next of new Set(graph.get(node))) visit(next, [...path, node])
    done.add(node)
  }
  for (const node of graph.keys()) visit(node, [])
  return circles
}
