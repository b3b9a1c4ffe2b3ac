/** What a host does in the form of an event. */
import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { expect, press, select } from '../harness'
import { button, dialog, field, heading, shown } from '../locators'
import { setTime } from '../phones'

export const at = (days: number, time: string) => `${dayjs().add(days, 'day').format('YYYY-MM-DD')}T${time}`

export async function startEvent(page: Page) {
  await press(page, 'Create')
  await press(page, 'Create Event')
  await expect(heading(page, 'Create Event')).toBeVisible()
}

/** All that the form itself asks for. */
export async function describeEvent(page: Page, name: string, category: string) {
  await field(page, 'Event title*').fill(name)
  await setTime(page.getByLabel('Start Date*'), at(5, '19:30'))
  await setTime(page.getByLabel('End Date*'), at(5, '22:00'))
  await press(page, 'Select Category*')
  await dialog(page).getByRole('button', { name: category }).click()
  await select(page, 'Select Timezone*', 'America/New_York')
  await select(page, 'Where ?', 'In Person')
  await select(page, 'Visibility', 'Public')
  await field(page, 'Add Location').fill('31 Baker Street')
  await field(page, 'Zipcode').fill('07040')
  await expect(shown(page, /^Maplewood, /)).toBeVisible()
}

/** From a tab of the settings back to the form. */
export async function backToForm(page: Page) {
  await press(page, 'Back')
  await expect(heading(page, 'Event Setting')).toBeHidden()
}

/** From the form past its preview to the success card. */
export async function publishEvent(page: Page) {
  await button(page, 'Create Event').last().click()
  await press(page, 'CONFIRM')
  await press(page, 'Done')
}
