import type { Props } from '../View'
import { Box } from './Box'

const types: Record<string, string> = { date: 'date', time: 'time', datetime: 'datetime-local' }

/** An iPhone's wheels for a date, a time or both. */
export class Wheels extends Box {
  private readonly field = document.createElement('input')

  protected override create() {
    const element = super.create()
    element.classList.add('wheels')
    return element
  }

  override placed() {
    const { field } = this
    this.element.append(field)
    field.addEventListener('input', () => {
      const [day, time] = [...localTime(this.props.date).split('T'), ''] as [string, string]
      const { value, type } = field
      const picked = Number(
        new Date(type === 'date' ? `${value}T${time}` : type === 'time' ? `${day}T${value}` : value),
      )
      const { minimumDate = picked, maximumDate = picked } = this.props
      this.emit('topChange', { timestamp: Math.max(minimumDate, Math.min(picked, maximumDate)) })
    })
  }

  override update(props: Props, before: Props) {
    super.update({ ...props, width: 330, height: 216 }, before)
    const { field } = this
    const { date, mode = 'date', minuteInterval = 1 } = props
    field.type = types[mode]!
    field.ariaLabel = mode
    field.step = mode === 'date' ? '' : String(minuteInterval * 60)
    const [day, time] = localTime(date).split('T')
    field.value = mode === 'date' ? day! : mode === 'time' ? time! : `${day}T${time}`
  }
}

/** Such as "2031-07-05T14:30", as the page's own fields take it. */
const localTime = (time: number) =>
  new Date(time - new Date(time).getTimezoneOffset() * 60_000).toISOString().slice(0, 16)
