/** The one video of the demo neighbourhood: Theo's pottery. Made by `scripts/video.ts`. */
export const demoVideo = { file: 'videos/pottery.mp4', still: 'videos/thumb-pottery.jpg' }
