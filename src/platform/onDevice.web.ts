/** A browser fetches pictures by itself. */
export const onDevice = async (address: string): Promise<string> => address;
