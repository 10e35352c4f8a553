/** Only phones of one brand need this. */
export const applyPlainFont = (_brand: string): void => {};
