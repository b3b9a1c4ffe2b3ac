/**
 * React Native for the libraries that animate in a thread of their own. Where there is none, as in the browser, they do the
 * same in JavaScript.
 */
import * as ReactNative from 'react-native'

const Platform = { ...ReactNative.Platform, OS: 'web', select: (choices) => choices.web ?? choices.default }
module.exports = new Proxy(ReactNative, { get: (all, name) => (name === 'Platform' ? Platform : all[name]) })
