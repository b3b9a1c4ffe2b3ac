import { CodeGenerator, withAppDelegate, type ConfigPlugin } from 'expo/config-plugins'

/** The library's own change looks for the window, which the scene opens now, and leaves this out. */
const withFirebase: ConfigPlugin = (project) =>
  withAppDelegate(project, (file) => {
    const { modResults } = file
    modResults.contents = CodeGenerator.mergeContents({
      src: modResults.contents,
      tag: 'firebase',
      comment: '    //',
      anchor: /return super\.application\(/,
      offset: 0,
      newSrc: '    FirebaseApp.configure()',
    }).contents
    return file
  })

export default withFirebase
