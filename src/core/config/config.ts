import { origin } from '@/platform/origin';
import { type Environment, type Settings, settings } from './settings';

/** An address of the settings; one that is only a path belongs to the stand-in platform. */
const address = (url: string): string => (url === '' || url.startsWith('/') ? origin + url : url);

const addresses = (urls: Settings['urls']): Settings['urls'] =>
  Object.fromEntries(Object.entries(urls).map(([key, url]) => [key, address(url)])) as Settings['urls'];

function createConfig(given: Settings) {
  const { bundleSettings, ossSettings, pushSettings, yavelSettings } = given;
  const { environment } = bundleSettings;
  const bucketIn = (name: Environment) => ({ ...ossSettings[name], baseUrl: address(ossSettings[name].baseUrl) });
  return {
    bundleVersion: bundleSettings.bundleVersion,
    environment,
    APPREVIEW: bundleSettings.appreview,
    AUDIT_ACCOUNT: bundleSettings.auditAccount,
    isWebView: bundleSettings.isWebView,
    hotUpdateKey: given.hotUpdateKey,
    urls: addresses(given.urls),
    webUrl: address(given.webUrl),
    store: given.store,
    domainList: given.domainList,
    amapKey: given.amapKey,
    oss: {
      ...ossSettings,
      endpoint: ossSettings.endpoint && address(ossSettings.endpoint),
      dev: bucketIn('dev'),
      test: bucketIn('test'),
      uat: bucketIn('uat'),
      prod: bucketIn('prod'),
    },
    uploadCos: given.uploadCos,
    aliyunpush: pushSettings,
    yavelUrls: given.yavelUrls,
    yavel: yavelSettings,
    wechat: given.wechat,
  };
}

export const config = createConfig(settings);
export type Config = typeof config;
