/** A whole number from `minimum` to `maximum`, both included. */
export const random = (minimum: number, maximum: number): number => minimum + Math.floor(Math.random() * (maximum - minimum + 1));

const randomDigits = (length: number): string => Array.from({ length }, () => random(0, 15).toString(16)).join('');

export const getRandomString = (): string => randomDigits(32);

/** An id as the server's document store makes them: the time, then chance. */
export const mongoObjectId = (): string => Math.floor(Date.now() / 1000).toString(16) + randomDigits(16);
