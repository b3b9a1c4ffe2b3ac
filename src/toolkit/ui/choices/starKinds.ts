const places = [1, 2, 3, 4, 5]

/** How each of the five stars of a rating is drawn: any part of a star counts as half. */
export const starKinds = (rating: number) =>
  places.map((place) => (rating >= place ? 'full' : rating > place - 1 ? 'half' : 'empty'))
