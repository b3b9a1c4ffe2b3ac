/** Windows in which the phone asks people to choose: menus, ways to share, dates and times. */
import { phone } from '../phone'
import { isIos } from '../system'
import { inSystemWindow } from '../views/windows'

/** What people share, flows find on the clipboard. */
export const copy = (text: string) => navigator.clipboard.writeText(text).catch(() => undefined)

interface Picker {
  value: number
  minimumDate?: number
  maximumDate?: number
  minuteInterval?: number
}

const two = (number: number) => String(number).padStart(2, '0')
const dayOf = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
const timeOf = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`

/** Android's window for a day or a time, each of which leaves the other as it was. */
const picker = (type: 'date' | 'time') => ({
  open({ value, minimumDate, maximumDate, minuteInterval = 1 }: Picker) {
    const shown = new Date(value)
    // The limits count by the day, whatever their time. Beside a latest one alone, the earliest lies in 1970.
    const limits = [minimumDate ?? (maximumDate && 1), maximumDate]
    const within = (day: string) => {
      const [first, last] = limits.map((limit) => (limit ? dayOf(new Date(limit)) : day))
      return day < first! ? first : day > last! ? last : day
    }
    const dialog = document.createElement('dialog')
    dialog.innerHTML = `<form method="dialog"><input type="${type}"><button value="ok">OK</button><button>Cancel</button></form>`
    const field = dialog.querySelector('input')!
    field.ariaLabel = type === 'date' ? 'Day' : 'Time'
    field.value = type === 'date' ? dayOf(shown) : timeOf(shown)
    field.step = type === 'date' ? '' : String(minuteInterval * 60)
    document.body.append(dialog)
    dialog.showModal()
    return new Promise((resolve) => {
      dialog.onclose = () => {
        dialog.remove()
        if (dialog.returnValue !== 'ok') return resolve({ action: 'dismissedAction' })
        const [day, time] = type === 'date' ? [field.value, timeOf(shown)] : [dayOf(shown), field.value]
        const timestamp = Number(new Date(`${within(day)}T${time}`))
        resolve({ action: `${type}SetAction`, timestamp, utcOffset: -new Date(timestamp).getTimezoneOffset() })
      }
    })
  },
  dismiss: async () => true,
})

interface Menu {
  options: string[]
  cancelButtonIndex?: number
}

export const reactModules: Record<string, object> = isIos
  ? {
      ActionSheetManager: {
        async showActionSheetWithOptions({ options, cancelButtonIndex = -1 }: Menu, done: (index: number) => void) {
          const choose = async () => phone.choose(options, cancelButtonIndex)
          done(await inSystemWindow('the menu', choose, { answersLast: true }))
        },
        async showShareActionSheetWithOptions(
          { message = '' }: { message?: string },
          _fail: () => void,
          done: (isShared: boolean, way: string) => void,
        ) {
          await inSystemWindow('the ways to share', () => copy(message), { answersLast: true })
          done(true, 'com.apple.UIKit.activity.CopyToPasteboard')
        },
      },
    }
  : {
      ShareModule: {
        /** Android answers as soon as it shows the ways to share. */
        async share({ message = '' }: { message?: string }) {
          void inSystemWindow('the ways to share', () => copy(message))
          return { action: 'sharedAction' }
        },
      },
      RNCDatePicker: picker('date'),
      RNCTimePicker: picker('time'),
      RNCMaterialDatePicker: picker('date'),
      RNCMaterialTimePicker: picker('time'),
    }
