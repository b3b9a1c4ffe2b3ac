/** What a person does in the lists of jobs and in the form of one. */
import { join } from 'node:path'
import { expect, type Page } from '@playwright/test'
import { photoFolder } from '../../server/storage/neighbourhood'
import { press, select } from '../harness'
import { button, dialog, field, heading } from '../locators'

/** The cards of a list of jobs, by their title. After it comes the job's age, or its day while that is still to come. */
export const jobCard = (page: Page, title: string) =>
  page.getByRole('button', { name: new RegExp(`^${title}, .*(Today|Yesterday|ago|\\d{4})`) }).filter({ visible: true })

export async function openJobs(page: Page) {
  await press(page, 'Open menu')
  await dialog(page, 'Menu').getByRole('button', { name: 'Jobs', exact: true }).click()
  await expect(heading(page, 'Search jobs')).toBeVisible()
}

/** From the intro to the form. A paid category's name goes on with its price. */
export async function chooseCategory(page: Page, name: string) {
  await page.getByRole('button', { name: new RegExp(`^${name}(,|$)`) }).click()
  await expect(heading(page, 'Post a Job')).toBeVisible()
}

export async function fillJob(page: Page, title: string) {
  await field(page, 'Job Title').fill(title)
  await select(page, 'Shift Type', 'Day Shift')
  await select(page, 'Work type', 'Onsite')
  await field(page, 'Job ZIP code').fill('07040')
  await select(page, 'Employment type', 'Part-time')
  await press(page, 'How people will apply')
  await field(page, 'Phone').fill('9735550102')
  await press(page, 'Save')
  await expect(button(page, 'Save')).toHaveCount(0)
}

/** From the success card past the share sheet to one's own jobs. */
export async function skipSharing(page: Page) {
  await press(page, 'Done')
  await press(page, 'Skip')
}

/** Chooses one of the demo pictures for the company. */
export async function addLogo(page: Page, file: string) {
  await press(page, 'Upload Image')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(join(photoFolder, file))
  await expect(button(page, 'Remove photo 1')).toBeVisible()
}
