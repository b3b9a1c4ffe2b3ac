/**
 * A minimal app with the same libraries: a persisted store, and a blank screen in tabs in a stack.
 * It is the yardstick, so it stays as the bundler writes it: nothing of `splitBundle` applies to it.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { configureStore } from '@reduxjs/toolkit'
import { registerRootComponent } from 'expo'
import { View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { persistReducer, persistStore } from 'redux-persist'
import { PersistGate } from 'redux-persist/integration/react'
import { savedState } from '@/platform/savedState'

const saved = { key: 'root', storage: savedState, serialize: false, deserialize: false } as never
const store = configureStore({
  reducer: persistReducer(saved, (state: object = {}) => state),
  middleware: (chain) => chain({ serializableCheck: false }),
})
const persistor = persistStore(store)
const Stack = createNativeStackNavigator()
const Tabs = createBottomTabNavigator()

const Blank = () => <View style={{ flex: 1, backgroundColor: 'white' }} />

const TabsScreen = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }}>
    <Tabs.Screen name="blank" component={Blank} />
  </Tabs.Navigator>
)

registerRootComponent(() => (
  <SafeAreaProvider>
    <Provider store={store}>
      <PersistGate persistor={persistor}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="tabs" component={TabsScreen} />
          </Stack.Navigator>
        </NavigationContainer>
      </PersistGate>
    </Provider>
  </SafeAreaProvider>
))
