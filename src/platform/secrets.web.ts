export const getSecret = async (key: string): Promise<string | null> => localStorage.getItem('secret.' + key);
export const setSecret = async (key: string, value: string): Promise<void> => localStorage.setItem('secret.' + key, value);
export const removeSecret = async (key: string): Promise<void> => localStorage.removeItem('secret.' + key);

/** Passwords aren't kept, since the page's scripts can read its storage. The browser's own password manager keeps them. */
export const keepsPasswords = false;
