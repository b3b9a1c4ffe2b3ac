/** Says how far whatever takes long is: on a terminal in one line that changes, elsewhere in a line each minute. */
const { stdout } = process

/** What is under way, each with the words for it at the moment. */
const underWay = new Set()
let timer

const clearLine = () => void (stdout.isTTY && stdout.write('\r\x1b[K'))

function tell() {
  const line = [...underWay].map((words) => words()).join(' · ')
  if (stdout.isTTY) stdout.write(`\r\x1b[K${line.slice(0, (stdout.columns || 80) - 1)}`)
  else console.log(line)
}

/** Prints something for good, while other things are still under way. */
export function print(text) {
  clearLine()
  console.log(text)
}

/** Tells of something until the function is called that it gives. */
function follow(words) {
  underWay.add(words)
  if (stdout.isTTY) tell()
  timer ??= setInterval(tell, stdout.isTTY ? 1000 : 60_000).unref()
  return () => {
    clearLine()
    underWay.delete(words)
    if (underWay.size) return
    clearInterval(timer)
    timer = undefined
  }
}

const inWords = (seconds) => {
  const minutes = Math.round(seconds / 60)
  return minutes < 1 ? 'less than a minute' : `about ${minutes} ${minutes === 1 ? 'minute' : 'minutes'}`
}

/** Waits for work that doesn't tell how far it is: "Building the app for the browser, 40 s". */
export async function during(what, work) {
  const start = Date.now()
  if (!stdout.isTTY) console.log(`${what}…`)
  const end = follow(() => `${what}, ${Math.round((Date.now() - start) / 1000)} s`)
  try {
    return await work()
  } finally {
    end()
  }
}

/** Counts what is done of a known number: "212 of 507 flows, about 6 minutes left". */
export function countdown(total, what) {
  const start = Date.now()
  let done = 0
  const left = () => (done ? `, ${inWords(((Date.now() - start) / 1000 / done) * (total - done))} left` : '')
  const end = follow(() => `${done} of ${total} ${what}${left()}`)
  return { count: () => void done++, end }
}
