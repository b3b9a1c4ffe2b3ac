export { boostProduct, getSubscriptionsPlan, type SubscriptionPlan } from './requests'
