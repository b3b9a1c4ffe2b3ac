import { CodeGenerator, withAppDelegate, withPodfile, type ConfigPlugin } from 'expo/config-plugins'

const insert = (file: { contents: string }, tag: string, anchor: RegExp, newSrc: string, comment = '//') => {
  file.contents = CodeGenerator.mergeContents({ src: file.contents, tag, anchor, newSrc, comment, offset: 0 }).contents
}

/**
 * Starts Firebase in an iPhone app that has its file. The library's own plugin would put that where the app opens its window,
 * which the scene does now, and leaves it out.
 */
const withFirebase: ConfigPlugin = (project) => {
  if (!project.ios?.googleServicesFile) return project
  const started = withAppDelegate(project, (file) => {
    insert(file.modResults, 'firebase-import', /^import /, 'import FirebaseCore')
    insert(file.modResults, 'firebase-start', /return super\.application\(/, '    FirebaseApp.configure()')
    return file
  })
  return withPodfile(started, (file) => {
    // As a Swift package, it would ask for every library as a dynamic framework.
    insert(file.modResults, 'firebase-pods', /^target /, '$RNFirebaseDisableSPM = true', '#')
    return file
  })
}

export default withFirebase
