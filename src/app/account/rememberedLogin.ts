import { config } from '@/core/config/config';
import { getSecret, keepsPasswords, setSecret } from '@/platform/secrets';
import { unit } from '@/core/unit';

export interface RememberedLogin {
  username: string;
  password: string;
}

/** The last password login of this device; nothing when there is none that can be read. */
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
  // A device that refuses to keep it only makes the user type it again.
  if (keepsPasswords) await setSecret(config.store.stayLogin, JSON.stringify(login)).catch(() => undefined);
}
