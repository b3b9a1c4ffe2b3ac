import { useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii } from '@/toolkit/theme/tokens'
import { BackgroundUploadActions, progressOf } from '@/toolkit/upload/backgroundUpload'
import { idOf } from '@/toolkit/upload/mediaItems'
import type { MediaItem } from '@/toolkit/upload/types'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { SidewaysScroll } from '../layout/SidewaysScroll'
import { MediaStill } from '../media/MediaStill'
import { MediaViewer } from '../media/MediaViewer'
import { usePhotoPicker } from '../media/usePhotoPicker'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Field, type ControlProps, type FieldError } from './Field'

interface Props {
  /** An edit starts with `mediaToEdit`; `mediaToSave` sends them. */
  value: MediaItem[]
  onChange: (items: MediaItem[]) => void
  error?: FieldError | null
  /** Photos and videos together. */
  max: number
  /** A video can be added while the field holds fewer items than this. Without it, the field takes photos only. */
  videosBelow?: number
  /** New items go in front of the others. */
  newFirst?: boolean
  /** A grid has its limit noted below it. A strip is one row that scrolls. */
  variant?: 'grid' | 'smallGrid' | 'strip' | 'smallStrip'
  /** A line of advice above the grid's note. */
  advice?: string
  hideNote?: boolean
  /** What is pressed to add the first item. By default a tile in a grid, and a wide box in a strip. */
  empty?: ReactNode
}

/** The photos and videos of a form, with buttons to add, play and remove them. */
export function MediaField(props: Props) {
  const { value, onChange, error, max, videosBelow, newFirst, variant = 'grid', advice, hideNote } = props
  // After a lost answer, an edit holds a photo as the record has it and as it waits to be sent again. It is one photo.
  const ids = value.map(idOf)
  const items = value.filter((_, place) => ids.indexOf(ids[place]!) === place)
  const [played, setPlayed] = useState<MediaItem>()
  const { width } = useWindowDimensions()
  const size = variant === 'smallGrid' || variant === 'smallStrip' ? 80 : width / (width >= 600 ? 5 : 3.48)
  const isGrid = variant === 'grid' || variant === 'smallGrid'
  const empty = props.empty ?? (isGrid ? null : <EmptyBox />)

  const { open, openAtOnce, sheet } = usePhotoPicker({
    max: max - items.length,
    maxVideos: videosBelow && videosBelow - items.length,
    onPick: (added) => onChange(newFirst ? [...added].reverse().concat(value) : [...value, ...added]),
  })

  const content = (control: ControlProps) => {
    if (items.length === 0 && empty) {
      return (
        <Touch {...control} label="Upload Image" onPress={props.empty ? open : openAtOnce}>
          {empty}
        </Touch>
      )
    }
    const addTile = items.length < max && <AddTile {...control} isFirst={!items.length} size={size} onPress={open} />
    const tiles = items.map((item, index) => (
      <Tile
        key={`${item.uri} ${index}`}
        {...{ item, index, size }}
        control={!addTile && index === 0 ? control : undefined}
        onPlay={() => setPlayed(item)}
        onRemove={() => onChange(value.filter((other) => idOf(other) !== idOf(item)))}
      />
    ))
    return isGrid ? (
      <Row gap={6} wrap>
        {tiles}
        {addTile}
      </Row>
    ) : (
      <SidewaysScroll contentContainerStyle={styles.strip}>
        {addTile}
        {tiles}
      </SidewaysScroll>
    )
  }

  return (
    <Column gap={8}>
      <Field error={error}>{content}</Field>
      {advice ? (
        <Text variant="note" color="secondary">
          {advice}
        </Text>
      ) : null}
      {isGrid && !hideNote && (
        <Text variant="note" color="action">
          (Note: Only First {max} images will be selected)
        </Text>
      )}
      {sheet}
      {played && <MediaViewer media={[played]} onClosed={() => setPlayed(undefined)} />}
    </Column>
  )
}

interface TileProps {
  item: MediaItem
  index: number
  size: number
  /** A full field has no tile to add with, so a remove button takes the focus. */
  control?: ControlProps
  onPlay: () => void
  onRemove: () => void
}

function Tile({ item, index, size, control, onPlay, onRemove }: TileProps) {
  const name = `${item.video ? 'video' : 'photo'} ${index + 1}`
  return (
    <View style={{ width: size, height: size }}>
      {item.video ? (
        <Touch label={`Play ${name}`} onPress={onPlay} style={styles.picture}>
          <MediaStill media={item} mark={32} style={styles.picture} />
        </Touch>
      ) : (
        <MediaStill media={item} label={`Photo ${index + 1}`} style={styles.picture} />
      )}
      <UploadState uri={item.uri} name={name} />
      <Touch {...control} label={`Remove ${name}`} onPress={onRemove} hitSlop={reachOfRemove} style={styles.remove}>
        <Icon name="x" size={14} color="white" />
      </Touch>
    </View>
  )
}

/** Covers what is still on its way to the record, or has not got there. */
function UploadState({ uri, name }: { uri: string; name: string }) {
  const dispatch = useAppDispatch()
  const progress = useAppSelector((state) => progressOf(state.backgroundUpload, uri))
  if (progress === undefined) return null
  if (progress === 'failed') {
    const retry = () => dispatch(BackgroundUploadActions.retryUploads())
    return (
      <Touch label={`Retry ${name}`} onPress={retry} style={styles.onItsWay}>
        <Text variant="note" weight="semiBold" color="error">
          Retry
        </Text>
      </Touch>
    )
  }
  return (
    <View pointerEvents="none" style={styles.onItsWay}>
      <Text variant="note" weight="semiBold">
        {progress}%
      </Text>
    </View>
  )
}

/** Outwards rather than inwards, where it would cover the play mark of a small tile. */
const reachOfRemove = { top: 14, right: 14, bottom: 6, left: 6 }

interface AddTileProps extends ControlProps {
  isFirst: boolean
  size: number
  onPress: () => void
}

function AddTile({ isFirst, size, ...touch }: AddTileProps) {
  const color = touch['aria-invalid'] ? 'error' : 'action'
  const [icon, label]: [IconName, string] = isFirst ? ['upload', 'Upload Image'] : ['photo-plus', 'Add Image']
  return (
    <Touch {...touch} label={label} style={[styles.add, { width: size, height: size, borderColor: colors[color] }]}>
      <Icon name={icon} color={color} />
      <Text variant="note" weight="semiBold" color={color} align="center" lines={2}>
        {label}
      </Text>
    </Touch>
  )
}

const EmptyBox = () => (
  <Row justify="center" style={[styles.add, styles.emptyBox]}>
    <Icon name="photo-plus" size={48} color="action" />
  </Row>
)

const styles = StyleSheet.create({
  strip: { gap: 6 },
  picture: { flex: 1, borderRadius: radii.field },
  onItsWay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.field,
    backgroundColor: 'rgba(240, 240, 240, 0.72)',
  },
  remove: {
    position: 'absolute',
    top: 4,
    right: 4,
    padding: 5,
    borderRadius: radii.full,
    backgroundColor: colors.priceChip,
  },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radii.field,
    backgroundColor: colors.surface,
  },
  emptyBox: { height: 180, borderColor: colors.action },
})
