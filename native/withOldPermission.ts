import { withAndroidManifest, type ConfigPlugin } from 'expo/config-plugins'

/** Only up to Android 10 does it take a permission to save a picture. Later phones would ask for it all the same. */
const withOldPermission: ConfigPlugin = (project) =>
  withAndroidManifest(project, (file) => {
    for (const { $: permission } of file.modResults.manifest['uses-permission'] ?? []) {
      if (permission['android:name'] === 'android.permission.WRITE_EXTERNAL_STORAGE')
        Object.assign(permission, { 'android:maxSdkVersion': '29' })
    }
    return file
  })

export default withOldPermission
