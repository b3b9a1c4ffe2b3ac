const timeout = 10_000

/** The first image of a video. Null if the browser can't read the video. */
export function videoThumbnail(uri: string): Promise<string | null> {
  return new Promise((resolve) => {
    const video = document.createElement('video')
    const timer = setTimeout(() => resolve(null), timeout)
    video.onerror = () => resolve(null)
    video.onseeked = () => {
      clearTimeout(timer)
      const canvas = document.createElement('canvas')
      canvas.width = video.videoWidth
      canvas.height = video.videoHeight
      canvas.getContext('2d')?.drawImage(video, 0, 0)
      canvas.toBlob((still) => resolve(still && URL.createObjectURL(still)), 'image/jpeg', 0.5)
    }
    // Some browsers have no frame to draw at 0.
    video.onloadeddata = () => void (video.currentTime = 0.01)
    video.crossOrigin = 'anonymous'
    video.muted = true
    video.preload = 'auto'
    video.src = uri
  })
}
