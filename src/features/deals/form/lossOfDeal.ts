/** What is asked before Back gives up what was typed on a page of the deal form. */
export const lossOfDeal = { title: 'Discard Changes', text: 'You will lose all your progress.' }
