/** What a person does in the steps that ask for a driver. */
import type { Page } from '@playwright/test'
import { photoFolder } from '../../server/storage/neighbourhood'
import { expect, press } from '../harness'
import { button, dialog, field } from '../locators'

/** Types "18 Baker St, Maplewood, NJ", and takes the suggestion. */
export async function pickAddress(page: Page, address: string) {
  await page
    .getByRole('textbox', { name: /Address( \(Select\))?$/ })
    .filter({ visible: true })
    .fill(address)
  await press(page, `${address}, USA`)
}

/** From the product's page to the address step. */
export async function askForDriver(page: Page, offerAmount: string) {
  await press(page, 'Buy Now')
  await page.getByPlaceholder('Offer Amount').filter({ visible: true }).fill(offerAmount)
  await press(page, 'Next')
}

/** What both a van and a car need of the address step. */
export async function fillAddress(page: Page) {
  await field(page, 'Zipcode').fill('07079')
  await page.getByText('State - NJ').waitFor()
  await pickAddress(page, '18 Baker St, South Orange, NJ')
  await field(page, 'Apartment No. (optional)').fill('4C')
  await field(page, 'Mobile').pressSequentially('9735550134')
}

/** In the item form. */
export async function chooseItem(page: Page, name: string) {
  await page.getByRole('button', { name: /^Item(,|$)/ }).click()
  await dialog(page).getByPlaceholder('Add item').fill(name.slice(0, 4))
  await dialog(page).getByRole('button', { name, exact: true }).click()
  await expect(dialog(page)).toBeHidden()
}

export async function addPhotos(page: Page, ...names: string[]) {
  await press(page, 'Upload Image')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(names.map((name) => `${photoFolder}/products/${name}.webp`))
  await expect(button(page, `Remove photo ${names.length}`)).toBeVisible()
  await expect(dialog(page)).toBeHidden()
}

/** Picks a time on the n-th offered day, of which all but the 0th are whole. Gives that day's label. */
export async function pickTime(page: Page, nthDay: number, time: string) {
  await page.getByRole('button', { name: /^Pick Date/ }).click()
  const day = dialog(page).getByRole('radio').nth(nthDay)
  const label = await day.innerText()
  await day.click()
  await expect(dialog(page)).toBeHidden()
  await page.getByRole('button', { name: /^Pick Time/ }).click()
  await dialog(page).getByRole('radio', { name: time }).click()
  await expect(dialog(page)).toBeHidden()
  return label
}

export async function addTime(page: Page, nthDay: number, time: string) {
  const label = await pickTime(page, nthDay, time)
  await press(page, 'Add')
  return label
}

/** Notes the forms that are sent from now on, which a flow can't read from a request that has files. */
export async function watchForms(page: Page) {
  await page.evaluate(() => {
    const sent: { url: string; fields: [string, string][] }[] = []
    const { send } = XMLHttpRequest.prototype
    XMLHttpRequest.prototype.send = function (body) {
      const entries = body instanceof FormData ? Array.from(body as unknown as Iterable<[string, string | File]>) : []
      const fields = entries.map(([name, value]): [string, string] => [
        name,
        typeof value === 'string' ? value : value.name,
      ])
      this.addEventListener('load', () => sent.push({ url: this.responseURL, fields }))
      send.call(this, body)
    }
    Reflect.set(globalThis, 'sentForms', sent)
  })
  /** The newest one that an endpoint has answered. A repeated field is joined by commas, and a file is its name. */
  return async (path: string) => {
    const sent: { url: string; fields: [string, string][] }[] = await page.evaluate(() =>
      Reflect.get(globalThis, 'sentForms'),
    )
    const form: Record<string, string> = {}
    for (const [name, value] of sent.findLast(({ url }) => url.endsWith(path))?.fields ?? []) {
      form[name] = name in form ? `${form[name]},${value}` : value
    }
    return form
  }
}
