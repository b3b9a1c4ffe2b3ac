/** What fits among the tabs of a store page. */
export const longestTabTitle = 12
