import { expect, press, test } from './harness'

test('a QR card whose record has no link says so', async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'QrCard without a link')
  await expect(page.getByText('No QR code found!')).toBeVisible()
})
