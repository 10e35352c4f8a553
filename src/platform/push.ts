import { PermissionsAndroid, Platform } from 'react-native';
import { ktPush, type PushAnswer, type PushChannel, type PushMakers } from '../../modules/kt-push';

/** The data of an opened notification. iOS gives its fields; Android gives them as JSON text in `extra`. */
export type PushPayload = Record<string, unknown> & { extra?: string };

/** The answer if the phone's system doesn't support a function. */
const absent: PushAnswer = { code: '', errorMsg: '此设备不支持' };

interface Keys {
  appKey: string;
  appSecrect: string;
}

/** The phones' push service. */
export const push = {
  async start(keys: { ios: Keys; android: Keys; makers?: PushMakers }): Promise<PushAnswer> {
    if (!ktPush) return absent;
    if (Platform.OS === 'ios') return ktPush.initPush(keys.ios.appKey, keys.ios.appSecrect);
    // Android versions before 13 grant this permission without asking.
    await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS');
    const answer = await ktPush.initPush();
    // If the push service of the phone's maker refuses, notifications still reach the running application.
    await ktPush.joinMakers?.(keys.makers ?? {}).catch(() => undefined);
    return answer;
  },

  getDeviceId: async (): Promise<string> => (await ktPush?.getDeviceId()) ?? '',
  createChannel: async (channel: PushChannel): Promise<PushAnswer> => (await ktPush?.createChannel?.(channel)) ?? absent,
  showInForeground: async (show: boolean): Promise<PushAnswer> => (await ktPush?.showInForeground?.(show)) ?? absent,
  syncBadge: async (count: number): Promise<PushAnswer> => (await ktPush?.syncBadge?.(count)) ?? absent,

  /** Also reports a notification that started the application. The returned function ends the reports. */
  onOpened(listener: (payload: PushPayload) => void): () => void {
    const subscription = ktPush?.addListener('opened', listener);
    return () => subscription?.remove();
  },
};
