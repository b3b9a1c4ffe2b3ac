/** The address of a video as MP4. Only iOS records in another format. */
export const videoAsMp4 = async (uri: string, _milliseconds: number) => uri
