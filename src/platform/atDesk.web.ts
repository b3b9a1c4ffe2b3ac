export const isAtDesk = () => !matchMedia('(pointer: coarse)').matches
