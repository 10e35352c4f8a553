import { PermissionsAndroid, Platform } from 'react-native';
import { ktPush, type PushAnswer, type PushChannel, type PushMakers } from '../../modules/kt-push';

/** An opened notification: iOS hands over its fields, Android a record that holds them as JSON text in `extra`. */
export type PushPayload = Record<string, unknown> & { extra?: string };

/** The answer of a phone whose system has no such thing. */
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
    // Versions before 13 grant it unasked.
    await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS');
    const answer = await ktPush.initPush();
    // A maker that refuses must not cost the service, which reaches the running application by itself.
    await ktPush.joinMakers?.(keys.makers ?? {}).catch(() => undefined);
    return answer;
  },

  getDeviceId: async (): Promise<string> => (await ktPush?.getDeviceId()) ?? '',
  createChannel: async (channel: PushChannel): Promise<PushAnswer> => (await ktPush?.createChannel?.(channel)) ?? absent,
  showInForeground: async (show: boolean): Promise<PushAnswer> => (await ktPush?.showInForeground?.(show)) ?? absent,
  syncBadge: async (count: number): Promise<PushAnswer> => (await ktPush?.syncBadge?.(count)) ?? absent,

  /** Returns what ends it. A notification that started the application is reported as well. */
  onOpened(listener: (payload: PushPayload) => void): () => void {
    const subscription = ktPush?.addListener('opened', listener);
    return () => subscription?.remove();
  },
};
