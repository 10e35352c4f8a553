const { AndroidConfig, withAndroidManifest, withEntitlementsPlist } = require('expo/config-plugins');

/** Writes Android's keys, as the settings hold them, where the service looks for them, and lets iOS receive notifications. */
module.exports = function withKtPush(config, { appKey, appSecrect }) {
  const withKeys = withAndroidManifest(config, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(application, 'com.alibaba.app.appkey', appKey);
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(application, 'com.alibaba.app.appsecret', appSecrect);
    return android;
  });
  return withEntitlementsPlist(withKeys, (ios) => {
    ios.modResults['aps-environment'] = 'production';
    return ios;
  });
};
