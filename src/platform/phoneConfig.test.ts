import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { getConfig } from 'expo/config'
import { AndroidConfig, compileModsAsync, type ExportedConfig } from 'expo/config-plugins'
import { expect, test } from 'vitest'
import { dependencies } from '../../package.json'
import linking from '../../react-native.config.js'

const projectRoot = join(import.meta.dirname, '../..')

interface Written {
  android: { manifest: AndroidConfig.Manifest.AndroidManifest; styles: AndroidConfig.Resources.ResourceXML }
  ios: { infoPlist: Record<string, unknown> }
}

// What `expo prebuild` would write into the phones' projects.
const { exp } = getConfig(projectRoot, { isModdedConfig: true })
// The look at the other files drops this one.
const writeActivity = (exp as ExportedConfig).mods?.android?.mainActivity
const { _internal } = await compileModsAsync(
  AndroidConfig.Permissions.withInternalBlockedPermissions(exp) as ExportedConfig,
  { projectRoot, platforms: ['android', 'ios'], introspect: true, ignoreExistingNativeFiles: true },
)
const { android, ios } = _internal?.modResults as Written

/** What the installed libraries add to the Android app's own permissions. */
const broughtAlong = Object.keys(dependencies).flatMap((name) => {
  const manifest = join(projectRoot, 'node_modules', name, 'android/src/main/AndroidManifest.xml')
  const isLinked = !(name in linking.dependencies) && existsSync(manifest)
  const text = isLinked ? readFileSync(manifest, 'utf8') : ''
  return [...text.matchAll(/<uses-permission\s[^>]*android:name="([^"]+)"/g)].map(([, permission]) => permission!)
})

test('the phones ask for what the features need, and for nothing else', () => {
  const listed = android.manifest.manifest['uses-permission']?.map(({ $ }) => $) ?? []
  const isBlocked = (name: string) =>
    listed.some((one) => one['android:name'] === name && one['tools:node'] === 'remove')
  const asked = [...listed.map((one) => one['android:name']), ...broughtAlong].filter((name) => !isBlocked(name))
  expect([...new Set(asked)].sort()).toEqual(
    [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'CAMERA',
      'INTERNET',
      'POST_NOTIFICATIONS',
      'WRITE_EXTERNAL_STORAGE',
    ].map((name) => `android.permission.${name}`),
  )
  expect(listed).toContainEqual(
    expect.objectContaining({
      'android:name': 'android.permission.WRITE_EXTERNAL_STORAGE',
      'android:maxSdkVersion': '29',
    }),
  )

  expect(
    Object.keys(ios.infoPlist)
      .filter((key) => key.endsWith('UsageDescription'))
      .sort(),
  ).toEqual([
    'NSCameraUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    // For the App Store, which finds the code for it in `expo-location`.
    'NSMotionUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ])
})

test('the App Store learns of all that a library needs a reason for', () => {
  const needed = Object.keys(dependencies).flatMap((name) => {
    const manifest = join(projectRoot, 'node_modules', name, 'ios/PrivacyInfo.xcprivacy')
    return existsSync(manifest) ? (readFileSync(manifest, 'utf8').match(/NSPrivacyAccessedAPICategory\w+/g) ?? []) : []
  })
  const named = exp.ios?.privacyManifests?.NSPrivacyAccessedAPITypes?.map((one) => one.NSPrivacyAccessedAPIType)
  expect(needed).not.toEqual([])
  expect(named).toEqual(expect.arrayContaining(needed))
})

test('the clock above a white header is dark', () => {
  const theme = android.styles.resources.style?.find(({ $ }) => $.name === 'AppTheme')
  expect(theme?.item).toContainEqual({ _: 'true', $: { name: 'android:windowLightStatusBar' } })
  expect(ios.infoPlist.UIStatusBarStyle).toBe('UIStatusBarStyleDarkContent')
})

test('Android forgets an opened link or push before anything reads it, keeps a new one, and ends in time', async () => {
  const template = join(projectRoot, 'node_modules/expo/template.tgz')
  const path = 'package/android/app/src/main/java/com/helloworld/MainActivity.kt'
  const contents = execFileSync('tar', ['-xzOf', template, path], { encoding: 'utf8' })
  const activity = { ...exp, modRequest: {}, modResults: { path, language: 'kt', contents } }
  const written = (await writeActivity?.(activity as never))?.modResults.contents
  expect(written).toMatch(/intent = [\w.]+Intent\(\)\n.*\n +super\.onCreate/)
  expect(written).toMatch(/setIntent\(intent\)\n +super\.onNewIntent/)
  expect(written).toMatch(/onHostDestroy\(this\)\n +super\.onDestroy/)
})
