import { client } from '@/core/api/client'
import { toast } from '@/core/signals/overlays'
import { paymentProvider } from '@/platform/payments/paymentProvider'
import { twoDecimals } from '@/toolkit/rules/money'
import type { Amount, ApplePay, ApplePaySheet } from './types'

/** The sheet for one thing that the user pays for: "Premium by Theo". */
export const sheetFor = (name: string, amount: Amount): ApplePaySheet => ({
  lines: [{ label: `${name} by ${client.currentUser()?.first_name}`, amount }],
  total: amount,
})

/** Shows Apple's sheet. Answers with nothing if it is closed, fails or can't be shown. */
export async function askApplePay({ lines, total }: ApplePaySheet): Promise<ApplePay | undefined> {
  const amount = twoDecimals(total)
  const paid = await paymentProvider.showApplePay?.({
    lines: lines.map((line) => ({ ...line, amount: twoDecimals(line.amount) })),
    total: amount,
  })
  if (paid?.id) return { kind: 'applePay', token: paid.id, amount }
  if (paid) toast('Error occurred during transaction.')
  return undefined
}
