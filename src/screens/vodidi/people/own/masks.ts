/** A text of which only the first and the last characters are told. */
const masked = (text: string, first: number): string => `${text.slice(0, first)}****${text.slice(-4)}`;

/** One that is written in another way than a mobile number stands as it is. */
export const maskedPhone = (phone?: string): string => (/^\d{8,}$/.test(phone ?? '') ? masked(phone!, 3) : (phone ?? ''));

export const maskedIdentity = (card?: string): string => (/^\d{7}.{4}/.test(card ?? '') ? masked(card!, 6) : (card ?? ''));
