import { hasPermission, permissionFor } from './permissions'

const permission = permissionFor('location')

async function find({ accuracy }: { accuracy: number }) {
  if (!(await hasPermission('location'))) throw new Error('Not authorized to use location services')
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords, timestamp }) => resolve({ coords: coords.toJSON(), timestamp }),
      () => reject(new Error('Current location is unavailable. Make sure that location services are enabled')),
      { enableHighAccuracy: accuracy > 3 },
    ),
  )
}

export const expoModules = {
  ExpoLocation: {
    getForegroundPermissionsAsync: permission.get,
    requestForegroundPermissionsAsync: permission.request,
    hasServicesEnabledAsync: async () => true,
    getCurrentPositionAsync: find,
  },
}
