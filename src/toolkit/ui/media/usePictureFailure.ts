import { useEffect, useState } from 'react'
import { whenConnected } from '@/core/api/whenConnected'

/** Remembers that a picture or video has failed, until the connection returns. */
export function usePictureFailure(address: string | number | null | undefined) {
  const [last, setLast] = useState({ address, hasFailed: false, retries: 0 })
  const isSame = last.address === address
  const hasFailed = isSame && last.hasFailed
  const retries = isSame ? last.retries : 0

  useEffect(() => {
    if (hasFailed) return whenConnected(() => setLast({ address, hasFailed: false, retries: retries + 1 }), retries)
  }, [address, hasFailed, retries])

  return { hasFailed, onError: () => setLast({ address, hasFailed: true, retries }) }
}
