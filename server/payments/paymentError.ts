interface Details {
  code: string
  decline_code?: string
  param?: string
}

/** Why a card or payment was refused, worded for the person who pays. */
export class PaymentError extends Error {
  constructor(
    message: string,
    readonly details: Details,
    readonly type: 'card_error' | 'invalid_request_error' = 'card_error',
  ) {
    super(message)
  }
}

export const declined = (decline_code: string, message = 'Your card was declined.') =>
  new PaymentError(message, { code: 'card_declined', decline_code })
