// Plain JavaScript: Expo can't read this file's TypeScript on the oldest Node that the project runs on.
const fs = require('node:fs');

const read = (file) => JSON.parse(fs.readFileSync(file, 'utf8'));

const optional = ['endpoint', 'errorReport'];
/** Names the keys that `given` lacks beside `example`, as paths. */
const missing = (given, example, path = '') =>
  Object.entries(example).flatMap(([key, expected]) => {
    const value = given?.[key];
    if (value === undefined) return optional.includes(key) ? [] : [path + key];
    const isRecord = typeof expected === 'object' && !Array.isArray(expected);
    return isRecord ? missing(value, expected, `${path}${key}.`) : [];
  });

/** `SETTINGS=my-company.json` builds the application for a company; the stand-in platform's settings are the default. */
module.exports = ({ config }) => {
  const file = process.env.SETTINGS ?? 'settings/dev.json';
  const settings = read(file);
  const lacking = missing(settings, read('settings/dev.json'));
  if (lacking.length) throw new Error(`${file} lacks these settings: ${lacking.join(', ')}`);

  const { android, ios } = settings.amapKey;
  const plugins = (config.plugins ?? []).map((plugin) =>
    plugin[0] === 'expo-gaode-map' ? [plugin[0], { ...plugin[1], androidKey: android, iosKey: ios }] : plugin,
  );
  plugins.push(['./modules/kt-push/app.plugin.js', settings.pushSettings.android]);

  const { appId, universalLink } = settings.wechat;
  const wechat = { scheme: appId, associatedDomains: [`applinks:${new URL(universalLink).hostname}`] };
  return { ...config, ios: { ...config.ios, ...wechat }, plugins, extra: { settings } };
};
