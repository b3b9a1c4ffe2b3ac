/**
 * An amount of a purchase, as it is shown and sent. Unlike `twoDecimals`, it rounds the number as the computer holds it:
 * 2.75 with 10 % comes to a hair under 3.025, and so to "3.02". Orders have always been priced that way.
 */
export const amountText = (amount: number) => amount.toFixed(2)
