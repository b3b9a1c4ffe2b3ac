import { Knob, sliderControl, SliderTrack } from './SliderTrack'

interface Props {
  label: string
  value: number
  min: number
  max: number
  /** Called on every move. */
  onChange: (value: number) => void
  /** Called with the final value when the knob is released. */
  onRelease: (value: number) => void
}

/** Picks a whole number between `min` and `max`. */
export function Slider({ label, value, min, max, ...moves }: Props) {
  const scale = { min, max }
  return (
    <SliderTrack scale={scale} from={min} to={value} control={sliderControl(label, value, scale, moves)} {...moves}>
      <Knob scale={scale} value={value} />
    </SliderTrack>
  )
}
