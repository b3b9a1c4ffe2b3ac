import type { Page } from '@playwright/test'

/** What is needed of React's record of a component or an element. */
interface Fiber {
  flags: number
  memoizedProps: Record<string, unknown> | null
  stateNode: unknown
  alternate: Fiber | null
  child: Fiber | null
  sibling: Fiber | null
}

/** The property that holds a record, and the field that names that record. */
interface Named {
  prop: string
  id: string
}

declare global {
  interface Window {
    /** Since it was last emptied: the elements that got new properties, and the ids of records in components that ran. */
    redrawn: { elements: Set<Element>; records: Set<unknown> }
  }
}

/** Runs in the page, in the place of React's developer tools, which are told of each change. */
function watchReact({ prop, id }: Named) {
  const redrawn = { elements: new Set<Element>(), records: new Set<unknown>() }
  const hasRun = 1
  const visit = (first: Fiber | null) => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const { alternate, stateNode, memoizedProps, flags } = fiber
      if (stateNode instanceof Element && memoizedProps !== alternate?.memoizedProps) redrawn.elements.add(stateNode)
      const record = memoizedProps?.[prop] as Record<string, unknown> | undefined
      if (flags & hasRun && record?.[id] !== undefined) redrawn.records.add(record[id])
      // Where React has passed by, the children are the old ones, with the marks of an earlier change.
      if (fiber.child !== alternate?.child) visit(fiber.child)
    }
  }
  const onCommitFiberRoot = (_: number, root: { current: Fiber }) => visit(root.current)
  Object.assign(window, {
    redrawn,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
  })
}

/** Call it before the page is opened. With `{ prop: 'event', id: 'event_id' }` it counts the events drawn anew. */
export async function watchRedrawn(page: Page, of: Named = { prop: '', id: '' }) {
  await page.addInitScript(watchReact, of)
  return {
    reset: () =>
      page.evaluate(() => {
        window.redrawn.elements.clear()
        window.redrawn.records.clear()
      }),
    count: () => page.evaluate(() => window.redrawn.records.size),
  }
}
