declare module 'scheduler'
declare module 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle'
declare module 'react-native-web/dist/exports/StyleSheet/preprocess'
declare module 'react-native-gesture-handler/lib/module/web/*'
