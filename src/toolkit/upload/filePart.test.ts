import { expect, test } from 'vitest'
import { startApp } from '@/testing/startApp'
import { filePart } from './filePart'
import { uploadMedia } from './uploadMedia'

test('a stored picture is downloaded and sent again; if it is gone, nothing is sent', async () => {
  const app = await startApp()
  await app.logIn('theo')
  const send = (name: string) => {
    const picture = filePart({ uri: `${app.backend.address}/uploads/products/${name}` })
    return uploadMedia({ post_id: '1501', post_type: '4', 'image[]': [picture] })
  }
  expect(await send('amphora.webp')).toMatchObject({ ok: true })
  expect(await send('gone.webp')).toMatchObject({ ok: false, failure: expect.any(String) })
})
