const timeout = 10_000

/** In the browser: a video with its length, size and first image. Null if the browser can't read it. */
export function openVideo(uri: string): Promise<HTMLVideoElement | null> {
  return new Promise((resolve) => {
    const video = document.createElement('video')
    setTimeout(() => resolve(null), timeout)
    video.onerror = () => resolve(null)
    video.onseeked = () => resolve(video)
    // An iPhone loads no image until it is asked for one, and some browsers have none at 0.
    video.onloadedmetadata = () => void (video.currentTime = 0.01)
    video.preload = 'auto'
    video.src = uri
  })
}
