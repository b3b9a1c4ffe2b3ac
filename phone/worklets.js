/**
 * React Native for the libraries that animate in a thread of their own. Where there is none, as in the browser, they do the
 * same in JavaScript.
 */
import * as ReactNative from 'react-native'

const Platform = { ...ReactNative.Platform, OS: 'web', select: (choices) => choices.web ?? choices.default }

/** Browsers have no views to follow by their tags. Here, the native side tells of their events. */
class WorkletEventHandler {
  constructor(worklet, eventNames) {
    this.updateEventHandler(worklet, eventNames)
  }
  updateEventHandler(worklet, eventNames) {
    Object.assign(this, { worklet, eventNames })
  }
  hear(eventName, detail) {
    if (this.eventNames.includes(eventName)) this.worklet({ ...detail, eventName })
  }
  get listeners() {
    return Object.fromEntries(this.eventNames.map((name) => [name, ({ nativeEvent }) => this.hear(name, nativeEvent)]))
  }
  registerForEvents(tag) {
    globalThis.followView(tag, this, (name, detail) => this.hear(name, detail))
  }
  unregisterFromEvents(tag) {
    globalThis.followView(tag, this)
  }
}

const scrollTo = (scroller, x, y, animated) => scroller.current?.scrollTo({ x, y, animated })

const own = { Platform, WorkletEventHandler, scrollTo }
module.exports = new Proxy(ReactNative, { get: (all, name) => own[name] ?? all[name] })
