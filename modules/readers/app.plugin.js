const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Android takes a code reader that joins by Bluetooth for a keyboard with arrows. It would open the application's window anew each time
 * that one wakes up, and whatever was typed or scanned on the open page would be gone.
 */
module.exports = function withReaders(config) {
  return withAndroidManifest(config, (android) => {
    const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(android.modResults);
    window['android:configChanges'] += '|navigation';
    return android;
  });
};
