const { AndroidConfig, withAndroidManifest, withEntitlementsPlist, withPodfile } = require('expo/config-plugins');

/** The keys of Android, as the settings hold them, by the names under which the service and the phones' makers look for them. */
const androidKeys = ({ android, makers: { huawei, honor, vivo } = {} }) => ({
  'com.alibaba.app.appkey': android.appKey,
  'com.alibaba.app.appsecret': android.appSecrect,
  'com.huawei.hms.client.appid': huawei && `appid=${huawei.appId}`,
  'com.hihonor.push.app_id': honor?.appId,
  'com.vivo.push.app_id': vivo?.appId,
  'com.vivo.push.api_key': vivo?.appKey,
});

const withKeys = (config, settings) =>
  withAndroidManifest(config, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    for (const [name, value] of Object.entries(androidKeys(settings)))
      if (value) AndroidConfig.Manifest.addMetaDataItemToMainApplication(application, name, value);
    return android;
  });

/** The service's pod is in its vendor's own list. Once a Podfile names one, it has to name the common one, too. */
const withPodSources = (config) =>
  withPodfile(config, (ios) => {
    const sources = ['https://github.com/aliyun/aliyun-specs.git', 'https://cdn.cocoapods.org/'];
    ios.modResults.contents = sources.map((source) => `source '${source}'\n`).join('') + '\n' + ios.modResults.contents;
    return ios;
  });

/** Prepares both systems for notifications, with the settings' `pushSettings`. */
module.exports = function withKtPush(config, settings) {
  return withEntitlementsPlist(withPodSources(withKeys(config, settings)), (ios) => {
    ios.modResults['aps-environment'] = 'production';
    return ios;
  });
};
