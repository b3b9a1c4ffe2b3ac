import { AndroidConfig, withAndroidStyles, type ConfigPlugin } from 'expo/config-plugins'

/**
 * React Native measures what is in a field by the steps from letter to letter. Android 15 would break its lines by the ink, and
 * where that reaches further, as in a "J", the last word would fall out of sight.
 */
const withMeasuredLines: ConfigPlugin = (project) =>
  withAndroidStyles(project, (file) => {
    file.modResults = AndroidConfig.Styles.assignStylesValue(file.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:useBoundsForWidth',
      value: 'false',
    })
    return file
  })

export default withMeasuredLines
