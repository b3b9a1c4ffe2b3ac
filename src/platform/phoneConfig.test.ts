import { execFileSync } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { AndroidConfig } from 'expo/config-plugins'
import { afterAll, expect, test } from 'vitest'
import { dependencies } from '../../package.json'
import linking from '../../react-native.config.js'

const projectRoot = join(import.meta.dirname, '../..')
const library = (name: string, file: string) => join(projectRoot, 'node_modules', name, file)

// The phones' projects, as an app with pushes gets them.
const folder = mkdtempSync(join(tmpdir(), 'phones-'))
afterAll(() => rmSync(folder, { recursive: true }))
for (const part of ['package.json', 'app.config.ts', 'native', 'src/assets/app', 'src/platform/payments'])
  cpSync(join(projectRoot, part), join(folder, part), { recursive: true })
symlinkSync(join(projectRoot, 'node_modules'), join(folder, 'node_modules'), 'junction')
const firebaseFile = join(folder, 'GoogleService-Info.plist')
writeFileSync(firebaseFile, '<plist version="1.0"><dict/></plist>')
execFileSync(process.execPath, [library('expo', 'bin/cli'), 'prebuild', '--no-install'], {
  cwd: folder,
  env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_FIREBASE_IOS_FILE: firebaseFile },
  stdio: 'pipe',
})

const written = (path: string) => readFileSync(join(folder, path), 'utf8')
const infoPlist = written('ios/Vicinora/Info.plist')
const manifest = await AndroidConfig.Manifest.readAndroidManifestAsync(
  join(folder, 'android/app/src/main/AndroidManifest.xml'),
)

/** What the installed libraries add to the Android app's own permissions. */
const broughtAlong = Object.keys(dependencies).flatMap((name) => {
  const file = library(name, 'android/src/main/AndroidManifest.xml')
  const isLinked = !(name in linking.dependencies) && existsSync(file)
  const text = isLinked ? readFileSync(file, 'utf8') : ''
  return [...text.matchAll(/<uses-permission\s[^>]*android:name="([^"]+)"/g)].map(([, permission]) => permission!)
})

test('the phones ask for what the features need, and for nothing else', () => {
  const listed = manifest.manifest['uses-permission']?.map(({ $ }) => $) ?? []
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

  expect(infoPlist.match(/\w+UsageDescription\w*(?=<)/g)?.sort()).toEqual([
    'NSCameraUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ])
})

test('the App Store learns of all that a library needs a reason for', () => {
  const kindsIn = (text: string) => text.match(/NSPrivacyAccessedAPICategory\w+/g) ?? []
  const needed = Object.keys(dependencies).flatMap((name) => {
    const file = library(name, 'ios/PrivacyInfo.xcprivacy')
    return existsSync(file) ? kindsIn(readFileSync(file, 'utf8')) : []
  })
  expect(needed).not.toEqual([])
  expect(kindsIn(written('ios/Vicinora/PrivacyInfo.xcprivacy'))).toEqual(expect.arrayContaining(needed))
})

test('the clock above a white header is dark', () => {
  const styles = written('android/app/src/main/res/values/styles.xml').split('</style>')
  expect(styles.find((one) => one.includes('name="AppTheme"'))).toContain('"android:windowLightStatusBar">true<')
  expect(infoPlist).toMatch(/<key>UIStatusBarStyle<\/key>\s*<string>UIStatusBarStyleDarkContent</)
})

test('an iPhone has its window in a scene, and Firebase starts before', () => {
  expect(infoPlist).toContain('<key>UIApplicationSceneManifest</key>')
  const delegate = written('ios/Vicinora/AppDelegate.swift')
  expect(delegate).toMatch(/^import FirebaseCore$/m)
  expect(delegate).toMatch(/FirebaseApp\.configure\(\)\n.*\n +return super\.application\(.*didFinishLaunching/)
  expect(written('ios/Podfile')).toMatch(/^\$RNFirebaseDisableSPM = true$[^]*^target /m)
})

test('Android forgets an opened link or push before anything reads it, keeps a new one, and ends old screens first', () => {
  const activity = written('android/app/src/main/java/com/vicinora/app/MainActivity.kt')
  expect(activity).toMatch(/intent = [\w.]+Intent\(\)\n.*\n +super\.onCreate/)
  expect(activity).toMatch(/setIntent\(intent\)\n +super\.onNewIntent/)
  expect(activity).toMatch(/\.onHostDestroy\(\)\n[^]*super\.onCreate\(/)
})
