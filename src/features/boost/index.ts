export { getSubscriptionsPlan, type SubscriptionPlan } from './requests'
