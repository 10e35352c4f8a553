/** Browsers fetch pictures themselves, so the address stays as it is. */
export const onDevice = async (address: string): Promise<string> => address;
