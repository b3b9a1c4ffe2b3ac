import { textFields } from '../api/textFields'
import type { AppSettingsRecord, PremiumGate, SettingTexts, UserRecord } from '../types'

/** The server's settings as the app and its rules use them. */
export type Settings = ReturnType<typeof readSettings>

export function readSettings(sent: AppSettingsRecord) {
  const texts = textFields(sent)
  return {
    ...(texts as SettingTexts),
    hasShipping: texts.shipping === '1',
    hasDropOff: texts.dropoff_pickup === '1',
    hasDoorToDoor: texts.d2d_delivery === '1',
    hasOnDemandDelivery: texts.on_demand_delivery === '1',
    hasTwoHelpers: texts.on_demand_delivery_two_helper_option === '1',
    hasFreeBoosts: texts.free_boost_days === '1',
    hasPremiumTabs: texts.custom_tab === '1',
    isOrderingOff: texts.disabled_order === '1',
    isPickUpFree: texts.pickup_free !== '0',
    /** Undefined where nothing is to be said about it. */
    isDropOffFree: texts.dropoff_free ? texts.dropoff_free === '1' : undefined,
    /** What a seller pays for an order that is dropped off: `dropoff_fee`, unless that is free. */
    dropOffFee: texts.dropoff_free === '1' ? '' : texts.dropoff_fee,
    findsPosition: texts.get_my_location === '1',
    asksForReview: texts.app_review_popup === '1',
  }
}

/** Whether a person is a premium member, by the record that the server sends of them. */
export const isPremium = (person: { is_subscription?: string | null } | null | undefined) =>
  String(person?.is_subscription) === '1'

/** How the user's identity check stands. Undefined for those who never applied. */
export function identityCheck(user: UserRecord | null | undefined) {
  const code = user?.verified_provela
  return code ? (code === '0' ? 'pending' : code === '1' ? 'passed' : 'failed') : undefined
}

/** Whether the user has a business page, which then gives them their name. */
export const hasPage = (user: UserRecord) => user.is_shop === '1'

/**
 * Whether a feature is open to an account: the user's own for what they post, the seller's for what visitors of a
 * seller see.
 */
export function isGateOpen(settings: Settings | null, gate: PremiumGate, isMember: boolean): boolean {
  const setting = settings?.[gate]
  return setting === '0' || (setting === '1' && isMember)
}
