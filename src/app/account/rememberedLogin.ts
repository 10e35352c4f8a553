import { config } from '@/core/config/config';
import { getSecret, keepsPasswords, setSecret } from '@/platform/secrets';
import { unit } from '@/core/unit';

export interface RememberedLogin {
  username: string;
  password: string;
}

/** The last password login on this device. Undefined if there is none, or if it can't be read. */
export async function readRememberedLogin(): Promise<RememberedLogin | undefined> {
  try {
    const record = JSON.parse((await getSecret(config.store.stayLogin)) ?? 'null') as Partial<RememberedLogin> | null;
    return record ? { username: record.username ?? '', password: record.password ?? '' } : undefined;
  } catch (error) {
    unit.warn(['stay login read err', error]);
    return undefined;
  }
}

export async function rememberLogin(login: RememberedLogin): Promise<void> {
  // If the device can't store the login, the user only has to type it again.
  if (keepsPasswords) await setSecret(config.store.stayLogin, JSON.stringify(login)).catch(() => undefined);
}
