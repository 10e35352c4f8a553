import { type NativeModule, requireOptionalNativeModule } from 'expo';

export interface PushAnswer {
  /** "10000" when the service did what was asked. */
  code: string;
  errorMsg?: string;
}

/** Of Android; the system shows nothing that comes without one. */
export interface PushChannel {
  id: string;
  name: string;
  importance: number;
  desc: string;
  allowBubbles: boolean;
  showBadge: boolean;
  vibration: boolean;
}

/** The keys of phones' makers, by whose own channels notifications reach a phone while the application is closed. */
export type PushMakers = Partial<Record<'huawei' | 'honor' | 'xiaomi' | 'oppo' | 'vivo', Record<string, string>>>;

type Events = {
  /** The user opened a notification. One that started the application waits for the first listener. */
  opened(payload: Record<string, unknown>): void;
};

declare class KtPush extends NativeModule<Events> {
  /** Android finds its keys in the manifest (`app.plugin.js`). */
  initPush(appKey?: string, appSecret?: string): Promise<PushAnswer>;
  getDeviceId(): Promise<string>;
  /** Has notifications sent through the channel of the phone's maker, if its keys are among these. Android alone has makers. */
  joinMakers?(makers: PushMakers): Promise<PushAnswer>;
  /** Android alone has channels. */
  createChannel?(channel: PushChannel): Promise<PushAnswer>;
  /** Android always shows notifications; iOS asks. */
  showInForeground?(show: boolean): Promise<PushAnswer>;
  /** Sets the number on the application's icon, on iOS, and tells it to the service. */
  syncBadge?(count: number): Promise<PushAnswer>;
}

/** The push service of Alibaba Cloud. Null on the web and in tests. */
export const ktPush = requireOptionalNativeModule<KtPush>('KtPush');
