/** A text in which only the first and the last characters can be read. */
const masked = (text: string, first: number): string => `${text.slice(0, first)}****${text.slice(-4)}`;

/** A phone number with hidden digits. Numbers in another form are shown as they are. */
export const maskedPhone = (phone?: string): string => (/^\d{8,}$/.test(phone ?? '') ? masked(phone!, 3) : (phone ?? ''));

export const maskedIdentity = (card?: string): string => (/^\d{7}.{4}/.test(card ?? '') ? masked(card!, 6) : (card ?? ''));
