/** Phones have all code from the start, so there is nothing to load. */
export const allCode = async (): Promise<void> => undefined;
