import { Refusal } from '../api/answers'

interface Details {
  code: string
  decline_code?: string
  param?: string
}

/** Why a card or payment was refused, worded for the person who pays. A handler that lets it pass refuses so. */
export class PaymentError extends Refusal {
  constructor(
    message: string,
    readonly details: Details,
    readonly type: 'card_error' | 'invalid_request_error' = 'card_error',
  ) {
    super(message, {})
  }
}

export const declined = (decline_code: string, message = 'Your card was declined.') =>
  new PaymentError(message, { code: 'card_declined', decline_code })
