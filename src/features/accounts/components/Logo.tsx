import { AppImages } from '@/toolkit/theme/images'
import { AppImage } from '@/toolkit/ui/media/AppImage'

export const Logo = () => (
  <AppImage source={AppImages.newLogo1} fit="contain" label="Vicinora" bare style={{ width: 138, height: 32 }} />
)
