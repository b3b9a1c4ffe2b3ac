import { useRef } from 'react'
import { Knob, sliderControl, SliderTrack, type Scale } from './SliderTrack'

type Range = [low: number, high: number]

interface Props extends Scale {
  label: string
  value: Range
  onChange: (range: Range) => void
}

/** Picks the two ends of a range between `min` and `max`. They may meet, but not cross. */
export function RangeSlider({ label, value: [low, high], min, max, onChange }: Props) {
  const scale = { min, max }
  const held = useRef<'low' | 'high' | null>(null)

  const setLow = (value: number) => onChange([Math.min(value, high), high])
  const setHigh = (value: number) => onChange([low, Math.max(value, low)])

  // The finger takes the nearer knob. Of two that lie on each other, its first move decides.
  const move = (value: number) => {
    const middle = (low + high) / 2
    if (!held.current && (low < high || value !== middle)) held.current = value < middle ? 'low' : 'high'
    if (held.current === 'low') setLow(value)
    if (held.current === 'high') setHigh(value)
  }

  const lowControl = sliderControl(`${label} from`, low, { min, max: high }, { onChange: setLow })
  const highControl = sliderControl(`${label} to`, high, { min: low, max }, { onChange: setHigh })
  return (
    <SliderTrack scale={scale} from={low} to={high} onGrab={() => void (held.current = null)} onChange={move}>
      <Knob scale={scale} value={low} control={lowControl} />
      <Knob scale={scale} value={high} control={highControl} />
    </SliderTrack>
  )
}
