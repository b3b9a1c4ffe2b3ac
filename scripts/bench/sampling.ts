/** Several numbers that one sample yields, by their names. `ms` is how long it took. */
type Sample = Record<string, number>

/** The value below which this fraction of the values lies. No number if one of them is none. */
export function percentile(values: number[], fraction: number) {
  if (values.some(Number.isNaN)) return NaN
  return [...values].sort((a, b) => a - b)[Math.floor(values.length * fraction)] ?? NaN
}

/**
 * Takes each of the samples again and again, in turns, so that a busy moment of the machine meets all of them alike.
 * Gives the median of each number, but the least `ms`: others on the machine can only add to it, and often double it.
 * The first round only warms up.
 */
export async function sampled<Samples extends Record<string, Sample>>(
  takers: { [Name in keyof Samples]: () => Promise<Samples[Name]> },
  rounds = 9,
): Promise<Samples> {
  const series = Object.entries<() => Promise<Sample>>(takers).map(([name, take]) => ({
    name,
    take,
    samples: [] as Sample[],
  }))
  for (let round = 0; round <= rounds; round++) {
    for (const { take, samples } of series) samples.push(await take())
  }
  const valueOf = (samples: Sample[], key: string) =>
    percentile(
      samples.map((sample) => sample[key] ?? NaN),
      key === 'ms' ? 0 : 0.5,
    )
  const summary = ([first = {}, ...samples]: Sample[]) =>
    Object.fromEntries(Object.keys(first).map((key) => [key, valueOf(samples, key)]))
  return Object.fromEntries(series.map(({ name, samples }) => [name, summary(samples)])) as Samples
}

/** A sample of how long some work takes in this process, as on the server. */
export async function timed(work: () => unknown) {
  const start = performance.now()
  await work()
  return { ms: performance.now() - start }
}
