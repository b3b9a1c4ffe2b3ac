import { relative } from 'node:path'
import { stripVTControlCharacters } from 'node:util'
import type { Reporter, Suite, TestCase, TestError, TestResult } from '@playwright/test/reporter'
import { countdown, print } from '../scripts/progress.mjs'

/** In the order of the closing line. */
const outcomes = {
  expected: 'passed',
  unexpected: 'failed',
  // A flow ends on phones where it comes to what only browsers have.
  skipped: 'skipped',
  flaky: 'passed at the second try',
}

const nameOf = (test: TestCase) => {
  const { file, line } = test.location
  return [test.parent.project()?.name, `${relative('', file)}:${line}`, test.title].join(' › ')
}

/** Tells how far the flows are, and shows each failure at once. */
export default class FlowReporter implements Reporter {
  private tests: TestCase[] = []
  private progress?: ReturnType<typeof countdown>

  onBegin(_config: unknown, suite: Suite) {
    this.tests = suite.allTests()
    this.progress = countdown(this.tests.length, 'flows')
  }

  onTestEnd(test: TestCase, result: TestResult) {
    const hasFailed = !['skipped', test.expectedStatus].includes(result.status)
    if (hasFailed) {
      const files = result.attachments.flatMap(({ path }) => (path ? [relative('', path)] : []))
      const errors = result.errors.flatMap(({ message, snippet }) => [message, snippet])
      const text = ['', `✘ ${nameOf(test)}`, ...errors, ...files].join('\n')
      print(process.stdout.isTTY ? text : stripVTControlCharacters(text))
    }
    if (!hasFailed || result.retry === test.retries) this.progress?.count()
  }

  /** What belongs to no flow, such as a file that can't be read. */
  onError({ message, stack, snippet }: TestError) {
    print([stack ?? message, snippet].join('\n'))
  }

  onStdOut = (text: string | Buffer) => print(String(text).trimEnd())
  onStdErr = this.onStdOut

  onEnd() {
    this.progress?.end()
    const withOutcome = (outcome: string) => this.tests.filter((test) => test.outcome() === outcome)
    // Whoever knows them can look into them before they fail twice.
    const flaky = withOutcome('flaky').map((test) => `At the second try: ${nameOf(test)}`)
    const counts = Object.entries(outcomes)
      .map(([outcome, words]) => [withOutcome(outcome).length, words] as const)
      .filter(([count, words]) => count || words === 'failed')
    print(['', ...flaky, counts.map((one) => one.join(' ')).join(', ')].join('\n'))
  }
}
