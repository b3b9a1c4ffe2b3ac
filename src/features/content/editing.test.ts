import { expect, test, vi } from 'vitest'
import { BusinessApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { startApp } from '@/testing/startApp'
import { editing } from './editing'

const edit = editing('shop_id', post(BusinessApi.EDIT_BUSINESS, { once: true }))
const fields = { shop_id: '7' } as Parameters<typeof edit>[0]

test.each([[[]], ['1'], [true], [null]])(
  'an edit that is answered with %j is done, and known by its id',
  async (data) => {
    const app = await startApp()
    const finish = vi.fn()
    app.answerNext(BusinessApi.EDIT_BUSINESS, { status: true, data })
    expect(await edit(fields, { from: {}, finish })).toMatchObject({ ok: true, data: { shop_id: '7' } })
    expect(finish).toHaveBeenCalledExactlyOnceWith({ shop_id: '7' })
  },
)
