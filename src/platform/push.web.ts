import type { push as phonePush } from './push';

const absent = async (): Promise<{ code: string; errorMsg: string }> => ({ code: '', errorMsg: '此设备不支持' });

/** A browser has no push service. */
export const push: typeof phonePush = {
  start: absent,
  getDeviceId: async () => '',
  createChannel: absent,
  showInForeground: absent,
  syncBadge: absent,
  onOpened: () => () => undefined,
};
