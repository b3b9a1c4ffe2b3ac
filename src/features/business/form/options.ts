import { businessKind, profileType } from '../rules/codes'

export const businessKinds = [
  { label: 'Physical location', value: businessKind.physical },
  { label: 'Online', value: businessKind.online },
  { label: 'Customer’s Home/In-office service', value: businessKind.atCustomer },
] as const

export const profileTypes = [
  { label: 'Business', value: profileType.business },
  { label: 'Creator', value: profileType.creator },
] as const
