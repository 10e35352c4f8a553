/** Phones hold all code from the start. */
export const allCode = async (): Promise<void> => undefined;
