import Constants from 'expo-constants';
import type { PushMakers } from '../../../modules/kt-push';

export type Environment = 'dev' | 'test' | 'uat' | 'prod';
type PlatformKeys = { appKey: string; appSecrect: string };
type Bucket = { bucket: string; objectKey: string; baseUrl: string };

/** What a company supplies when it builds the application: `settings/dev.json` shows every key. */
export interface Settings {
  /** How phones and stores know the application. Stores want a higher `buildNumber` with each upload. */
  application: {
    name: string;
    identifier: string;
    version: string;
    buildNumber: number;
    usesNonExemptEncryption: boolean;
    icon: string;
    adaptiveIcon: object;
  };
  bundleSettings: { bundleVersion: string; environment: Environment; appreview: boolean; auditAccount: string; isWebView: boolean };
  hotUpdateKey: string;
  /** The address of new scripts, and the file of the certificate that proves their origin. Without both there are no updates. */
  hotUpdate?: { url: string; certificate: string };
  urls: Record<'api' | 'uploadApi' | 'upload' | 'download' | 'ws' | 'aiApi' | 'aiAudio' | 'amap' | 'documentViewer', string> & {
    errorReport?: string;
  };
  webUrl: string;
  store: Record<'token' | 'yavelToken' | 'stayLogin' | 'yavelPolicy', string>;
  domainList: { id: number; path: string }[];
  amapKey: Record<'android' | 'ios' | 'ws', string>;
  /** `endpoint` replaces the vendor's own address of the region. */
  ossSettings: { region: string; endpoint?: string; secret: { secretId: string; secretKey: string } } & Record<Environment, Bucket>;
  uploadCos: Environment[];
  /** Phones of a maker that is not among `makers` get their notifications only while the application runs. */
  pushSettings: { ios: PlatformKeys; android: PlatformKeys; makers?: PushMakers };
  yavelUrls: { socket: { host: string; port: number } };
  /** `defaultAvatar` is the address of the picture for people without one. */
  yavelSettings: { chatName: string; qrcodeDesKey: string; secret: { key: string; type: 'DES' }; defaultAvatar?: string };
  wechat: { appId: string; universalLink: string };
}

/** The settings that the application was built with (`app.config.js` puts them there). */
export const settings = (Constants.expoConfig?.extra?.['settings'] ?? {}) as Settings;
