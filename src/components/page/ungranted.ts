import type { PermissionRecord } from './permissions';

/** Of requests that ask for no permission. It stands apart because the stand-in platform reads it, too, and knows no screens. */
export const ungranted: PermissionRecord = { check: false, rel: '' };
