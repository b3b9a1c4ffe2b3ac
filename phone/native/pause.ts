export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))
