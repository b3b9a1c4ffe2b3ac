import { useRef, useState } from 'react'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { ValidateInputTextNumberSpace } from '@/toolkit/rules/validators'

const searchAutoComplete = post(productApi.PRODUCT_SEARCH_AUTOCOMPLETE, { background: true })

/** Milliseconds without a keystroke before the server is asked. */
const pause = 200

/** Names of products that match the typed text. Late answers to an older text are ignored. */
export function useSuggestions() {
  const [names, setNames] = useState<string[]>([])
  const newest = useRef(0)

  const close = () => {
    newest.current++
    setNames([])
  }

  const suggestFor = (text: string) => {
    const keyword = ValidateInputTextNumberSpace(text).trim()
    if (!keyword || text.length <= 3) return close()
    const question = ++newest.current
    setTimeout(async () => {
      if (question !== newest.current) return
      const { ok, data } = await searchAutoComplete({ keyword })
      if (ok && data && question === newest.current) setNames(data.map(({ name }) => name))
    }, pause)
  }

  return { names, suggestFor, close }
}
