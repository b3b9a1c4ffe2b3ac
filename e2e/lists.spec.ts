import type { Page } from '@playwright/test'
import { expect, test } from './harness'

const tiles = (page: Page) => page.getByRole('button', { name: /, \$\d/ }).filter({ visible: true })

test('products are read with either spelling of their id, and broken rows are left out', async ({ page, visit }) => {
  const data = [
    { prodict_id: '1', name: 'Kettle', price: '4' },
    null,
    { product_id: '', prodict_id: 2, name: 'Stool', price: 9, variants: '[]', variants_type: 'new', new_variants: '{' },
    'nonsense',
    { name: 'Without an id', price: '1' },
    { product_id: '3', name: 'Lamp', price: '12', path_images: [null], video_thumb: '[null]' },
  ]
  const advData = [null, { mobile_index_no: [2], ad: null }]
  await page.route('**/productList', (route) => route.fulfill({ json: { status: true, data, advData } }))
  await visit()
  await expect(tiles(page)).toHaveText(['$ 4', '$ 9', '$ 12'])
  await page.getByRole('button', { name: 'Stool' }).click()
  await expect(page).toHaveURL('/productDetail/2')
})
