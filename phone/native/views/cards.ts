import { formatCard, wrongPartOf } from '@/platform/payments/typedCard'
import { library } from '../services/payments'
import { isIos } from '../system'
import type { Props } from '../View'
import { Box } from './Box'
import { giveFocus, loseFocus, takeFocus } from './fields'

const parts = ['number', 'expiry', 'cvc'] as const
const focusNames = ['CardNumber', 'ExpiryDate', 'Cvc']

/** The payment provider's one field for a whole card. The app only hears whether that is complete. */
export class CardField extends Box {
  private readonly fields = parts.map(() => document.createElement('input'))

  protected override create() {
    if (!isIos && !library.hasKey) throw new Error('PaymentConfiguration was not initialized.')
    const element = super.create()
    element.classList.add('card')
    // Android's fields are as high as their text, and a tap beside that does nothing (`stripe_card_input_widget.xml`).
    if (!isIos) element.style.alignItems = 'center'
    return element
  }

  override placed() {
    this.element.append(...this.fields)
    this.fields.forEach((field, place) => {
      field.oninput = () => this.changed()
      field.onfocus = () => {
        takeFocus(this)
        this.emit('topFocusChange', { focusedField: focusNames[place] })
      }
      field.onblur = () => {
        loseFocus(this)
        this.emit('topFocusChange', { focusedField: '' })
      }
    })
  }

  override command(name: string) {
    if (name === 'focus') giveFocus(this.fields[0]!)
    if (name === 'blur') this.fields.forEach((field) => field.blur())
  }

  private changed() {
    const [number, expiry, cvc] = this.fields.map(({ value }) => value) as [string, string, string]
    const card = formatCard({ number, expiry, cvc })
    const wrong = wrongPartOf(card)
    const complete = !wrong
    this.fields.forEach((field, place) => {
      const part = parts[place]!
      field.value = card[part]
      field.ariaInvalid = String(part === wrong && field.value !== '')
    })
    const [exp_month, exp_year] = card.expiry.split('/') as [string, string]
    library.card = complete ? { number: card.number, exp_month, exp_year, cvc: card.cvc } : null
    this.emit('topCardChange', { card: { complete, validNumber: wrong === 'number' ? 'Incomplete' : 'Valid' } })
  }

  override update(props: Props, before: Props) {
    const { accessibilityLabel, placeholders, ...rest } = props
    super.update(rest, before)
    const names = [accessibilityLabel, placeholders.expiration, placeholders.cvc]
    const shown = [placeholders.number, placeholders.expiration, placeholders.cvc]
    this.fields.forEach((field, place) =>
      Object.assign(field, { ariaLabel: names[place], placeholder: shown[place], className: 'field' }),
    )
  }

  override removed() {
    super.removed()
    library.card = null
  }
}
