/** The times of day that a seller can prefer for a driver's visit. */
export const preferredD2DTiming = [
  { id: '1', option: 'Morning' },
  { id: '2', option: 'Afternoon' },
  { id: '3', option: 'Evening' },
]
