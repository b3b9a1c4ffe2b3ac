/**
 * Tells of a line that has gone silent: something still waits for an answer, and for so many milliseconds none has come.
 * However many questions are sent at once, and however slow the phone is, each answer shows that the line holds.
 */
export function watchSilence(patience: number, onSilence: () => void) {
  let waiting = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function listenOn() {
    clearTimeout(timer)
    timer = waiting ? setTimeout(onSilence, patience) : undefined
  }

  /** Call it with each question, and the function returned once that has its answer, or needs none any more. */
  return function awaitAnswer() {
    waiting++
    if (waiting === 1) listenOn()
    let isWaiting = true
    return () => {
      if (!isWaiting) return
      isWaiting = false
      waiting--
      listenOn()
    }
  }
}
