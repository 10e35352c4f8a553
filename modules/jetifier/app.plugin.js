const { AndroidConfig, withGradleProperties } = require('expo/config-plugins');

/** The map has its old packages translated. React Native's own need none, and are so large that Gradle has too little memory for them. */
module.exports = function withJetifier(config) {
  return withGradleProperties(config, (android) => {
    const packages = 'react-android,hermes-android';
    AndroidConfig.BuildProperties.updateAndroidBuildProperty(android.modResults, 'android.jetifier.ignorelist', packages);
    return android;
  });
};
