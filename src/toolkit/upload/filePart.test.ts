import { expect, test } from 'vitest'
import { toFormData } from '@/core/api/fields'
import { startApp } from '@/testing/startApp'
import { filePart } from './filePart'

test('a stored picture is downloaded and sent again; if it is gone, nothing is sent', async () => {
  const { backend } = await startApp()
  const send = (name: string) => toFormData({ image: filePart({ uri: `${backend.address}/uploads/products/${name}` }) })
  expect((await send('amphora.webp'))?.get('image')).toMatchObject({ name: 'amphora.webp', type: 'image/webp' })
  await expect(send('gone.webp')).rejects.toThrow()
})
