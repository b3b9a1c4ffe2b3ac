export const isAtDesk = () => matchMedia('(pointer: fine)').matches
