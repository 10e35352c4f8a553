import { yavelAccount } from '@/api/yavelAccount';
import { loadChat } from '@/chat/loadChat';
import type { CaptchaService } from '@/components/account/SmsCaptcha';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';

/** The password as it is sent. Codes from an SMS are digits or six characters. Any other text is a password, and is sent as a hash. */
export const loginPassword = (code: string): string => (/^\d+$/.test(code) || code.length === 6 ? code : unit.md5(code));

const orWarn = (request: Promise<string>, name: string): Promise<string | undefined> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- the device's name is not needed for signing in.
  request.catch((error: unknown) => {
    unit.warn([`${name} err`, error]);
    return undefined;
  });

/** Signs in to the messaging side only. */
export async function signIn(phone: string, code: string): Promise<void> {
  const [clientName = '', clientNo] = await Promise.all([
    orWarn(unit.getDeviceName(), 'deviceName'),
    orWarn(unit.getUniqueId(), 'getUniqueId'),
  ]);
  const baseInfo = await yavelAccount.login({
    username: phone,
    password: loginPassword(code),
    sysId: 1,
    clientName,
    ...(clientNo && { clientNo }),
  });
  appStore.dispatch({ type: 'GET_YAVEL_BASEINFO', baseInfo });
  const userInfo = (await yavelAccount.queryUserById({ token: baseInfo.token })) ?? {};
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo });
  await unit.store.set(config.store.yavelToken, JSON.stringify({ userInfo }));
  const { chatUserId = '', nikeName = '', headPortrait = '' } = userInfo;
  const { chatDb } = await loadChat();
  await chatDb.setFriend({ uid: String(chatUserId), name: nikeName, avatar: headPortrait, date: unit.timestamp(), msgType: 1 });
}

export const captchaService: CaptchaService = {
  getCaptcha: async (picture) => (await yavelAccount.getCaptcha(picture)) ?? '',
  send: (request) => yavelAccount.sendMessage(request),
};
