/** What a listing is asked beyond its title and price. Each category names its own. */
export const listingSteps = { condition: '1', dropOff: '3', shipping: '4', doorToDoor: '5' } as const
