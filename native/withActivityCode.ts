import { CodeGenerator, withMainActivity, type ConfigPlugin } from 'expo/config-plugins'

const additions = [
  // Where Android draws the app anew, as for larger letters, Expo ends the old screens after the new ones have begun. They share
  // their navigation: Back, pushes and links would do nothing any more.
  {
    tag: 'old-screens',
    anchor: /super\.onCreate\(/,
    offset: 0,
    newSrc: `    val last = reactActivityDelegate.reactHost?.currentReactContext?.currentActivity as? MainActivity
    last?.reactDelegate?.onHostDestroy()`,
  },
  // Android makes an activity that it had ended anew with the intent that once started it, whose link or push has been opened.
  {
    tag: 'old-intent',
    anchor: /super\.onCreate\(/,
    offset: 0,
    newSrc: `    val isFromHistory = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = android.content.Intent()`,
  },
  // What is tapped now comes as a new intent, and JavaScript, which may start only then, asks the activity for it.
  {
    tag: 'new-intent',
    anchor: /^class MainActivity/m,
    offset: 1,
    newSrc: `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
  },
]

const withActivityCode: ConfigPlugin = (project) =>
  withMainActivity(project, (file) => {
    const { modResults } = file
    for (const code of additions)
      modResults.contents = CodeGenerator.mergeContents({ src: modResults.contents, comment: '  //', ...code }).contents
    return file
  })

export default withActivityCode
