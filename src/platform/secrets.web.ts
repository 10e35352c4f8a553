export const getSecret = async (key: string): Promise<string | null> => localStorage.getItem('secret.' + key);
export const setSecret = async (key: string, value: string): Promise<void> => localStorage.setItem('secret.' + key, value);
export const removeSecret = async (key: string): Promise<void> => localStorage.removeItem('secret.' + key);

/** A page's storage lies open to its scripts: passwords are left to the browser's own keeper. */
export const keepsPasswords = false;
