/** Nobody has an account at Google or Apple here: people close their windows. */
const cancelled = (code: string) => async () => {
  throw Object.assign(new Error('The user canceled the sign-in flow.'), { code })
}

export const reactModules = {
  RNGoogleSignin: {
    getConstants: () => ({ SIGN_IN_CANCELLED: 'cancelled' }),
    configure: async () => {},
    playServicesAvailable: async () => true,
    signIn: cancelled('cancelled'),
    signOut: async () => null,
    revokeAccess: async () => null,
  },
}

export const expoModules = { ExpoAppleAuthentication: { requestAsync: cancelled('ERR_REQUEST_CANCELED') } }
