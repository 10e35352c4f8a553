// Plain JavaScript: Expo can't read this file's TypeScript on the oldest Node that the project runs on.
const fs = require('node:fs');

const read = (file) => JSON.parse(fs.readFileSync(file, 'utf8'));

const optional = ['monochromeImage', 'endpoint', 'errorReport', 'hotUpdate', 'makers', 'huawei', 'honor', 'xiaomi', 'oppo', 'vivo'];
/** Names the keys that `given` lacks beside `example`, as paths. */
const missing = (given, example, path = '') =>
  Object.entries(example).flatMap(([key, expected]) => {
    const value = given?.[key];
    if (value === undefined) return optional.includes(key) ? [] : [path + key];
    const isRecord = typeof expected === 'object' && !Array.isArray(expected);
    return isRecord ? missing(value, expected, `${path}${key}.`) : [];
  });

/** New scripts are taken only when nobody on the way can have changed them. */
const updatesFrom = ({ url = '', certificate = '' } = {}) =>
  url.startsWith('https://') && certificate
    ? { enabled: true, url, codeSigningCertificate: certificate, codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' } }
    : { enabled: false };

// Expo's commands have read `.env.local` before they come here. The scripts that Gradle and Xcode run haven't.
require('@expo/env').load(__dirname, { silent: true });

/**
 * `SETTINGS=settings/my-company.json` makes the application a company's own. The builds for phones evaluate this file again and again,
 * from Gradle and Xcode too, and find the name in `.env.local`. There is no default: it would lead a company's users to nowhere.
 */
module.exports = ({ config }) => {
  const file = process.env.SETTINGS;
  if (!file) throw new Error("SETTINGS doesn't name a company's settings: see README.md");
  const settings = read(file);
  const lacking = missing(settings, read('settings/dev.json'));
  if (lacking.length) throw new Error(`${file} lacks these settings: ${lacking.join(', ')}`);

  const { android, ios } = settings.amapKey;
  const plugins = (config.plugins ?? []).map((plugin) =>
    plugin[0] === 'expo-gaode-map' ? [plugin[0], { ...plugin[1], androidKey: android, iosKey: ios }] : plugin,
  );
  plugins.push(['./modules/kt-push/app.plugin.js', settings.pushSettings]);

  const { name, version, identifier, buildNumber, usesNonExemptEncryption, icon, adaptiveIcon } = settings.application;
  const { appId, universalLink } = settings.wechat;
  return {
    ...config,
    name,
    version,
    // New scripts go to applications of the same version: others may lack the native parts that they call.
    runtimeVersion: version,
    icon,
    android: { ...config.android, package: identifier, versionCode: buildNumber, adaptiveIcon },
    ios: {
      ...config.ios,
      bundleIdentifier: identifier,
      buildNumber: String(buildNumber),
      config: { usesNonExemptEncryption },
      scheme: appId,
      associatedDomains: [`applinks:${new URL(universalLink).hostname}`],
    },
    plugins,
    updates: { ...config.updates, ...updatesFrom(settings.hotUpdate) },
    // Expo looks for a router of its own, and tells of its folder unless that is named here.
    extra: { settings, router: { root: 'src/app' } },
  };
};
