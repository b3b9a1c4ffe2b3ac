interface HostedEvent {
  /** The host's. */
  user_id: string
  showsGuests: boolean
}

export const isHostOf = ({ user_id }: Pick<HostedEvent, 'user_id'>, viewerId: string | undefined): boolean =>
  user_id === viewerId

/** Whether a person is told who comes and who doesn't. */
export const seesGuestList = (event: HostedEvent, viewerId: string | undefined): boolean =>
  isHostOf(event, viewerId) || event.showsGuests
