/** A whole number from `minimum` to `maximum`, both included. */
export const random = (minimum: number, maximum: number): number => minimum + Math.floor(Math.random() * (maximum - minimum + 1));

const randomDigits = (length: number): string => Array.from({ length }, () => random(0, 15).toString(16)).join('');

export const getRandomString = (): string => randomDigits(32);

/** An id like those of the server's document store: the time, then random digits. */
export const mongoObjectId = (): string => Math.floor(Date.now() / 1000).toString(16) + randomDigits(16);
