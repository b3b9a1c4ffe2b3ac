export const orderingIsOff = 'Cannot order currently. Please contact vicinora for more info.'
