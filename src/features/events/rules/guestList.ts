interface HostedEvent {
  /** The host's. */
  user_id: string
  /** `require_guest_approval` is "1" if the host has switched "Show Guest List" on. */
  event_user_setting?: { require_guest_approval: string } | null
}

export const isHostOf = ({ user_id }: Pick<HostedEvent, 'user_id'>, viewerId: string | undefined): boolean =>
  user_id === viewerId

/** Whether a person is told who comes and who doesn't. */
export const seesGuestList = (event: HostedEvent, viewerId: string | undefined): boolean =>
  isHostOf(event, viewerId) || event.event_user_setting?.require_guest_approval === '1'
