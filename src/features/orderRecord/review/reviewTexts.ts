/** What the pop-up and its buttons are called, by what it holds. */
export function reviewTexts({ tip, review }: { tip: boolean; review: boolean }) {
  if (!tip) return { open: 'ADD REVIEW(S)', title: 'Review(s)', submit: 'SUBMIT REVIEW' }
  if (!review) return { open: 'ADD TIP', title: 'Tip Driver', submit: 'SUBMIT TIP' }
  return { open: 'ADD REVIEW(S) & TIP', title: 'Review(s) & Tip Driver', submit: 'SUBMIT REVIEW & TIP' }
}

export const tipText = (tip: string) => (tip === '0' ? 'No tip given to driver.' : `$${tip} Tip given.`)

export const noPrompts = 'No or All Review(s) Given.'
