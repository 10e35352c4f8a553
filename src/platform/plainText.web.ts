/** A matter of one brand's phones. */
export const applyPlainFont = (_brand: string): void => {};
