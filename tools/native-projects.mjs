// Makes both native projects with made-up settings of a company, and checks their files. Neither Gradle nor Xcode is needed.
// The projects get a temporary folder, since a developer may have a company's projects among the sources.
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

const settings = JSON.parse(fs.readFileSync('settings/dev.json', 'utf8'));
Object.assign(settings.application, {
  name: '我的公司',
  identifier: 'com.company.office',
  version: '2.3.0',
  buildNumber: 17,
  usesNonExemptEncryption: true,
});
settings.urls.api = 'https://api.company.example/';
settings.amapKey = { android: 'map-of-android', ios: 'map-of-ios', ws: 'map-of-web' };
settings.pushSettings.android.appKey = '300000001';
settings.pushSettings.makers = { huawei: { appId: '400000001' }, xiaomi: { appId: '500000001', appKey: '500000002' } };
settings.wechat = { appId: 'wxcompany', universalLink: 'https://links.company.example/lumora/' };

const root = fs.mkdtempSync(path.join(os.tmpdir(), 'native-projects-'));
process.on('exit', () => fs.rmSync(root, { recursive: true }));
fs.mkdirSync(`${root}/settings`);
for (const name of ['app.config.js', 'app.json', 'package.json', 'settings/dev.json']) fs.copyFileSync(name, `${root}/${name}`);
for (const name of ['modules', 'node_modules', 'src']) fs.symlinkSync(path.resolve(name), `${root}/${name}`);
fs.writeFileSync(`${root}/settings/company.json`, JSON.stringify(settings));
fs.writeFileSync(`${root}/.env.local`, 'SETTINGS=settings/company.json\n');

const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', NODE_ENV: 'production' };
// As in a build by Gradle or Xcode, the settings must be found through `.env.local` alone.
delete env.SETTINGS;
const options = { env, encoding: 'utf8', stdio: 'pipe' };
const run = (folder, script, ...args) =>
  execFileSync(process.execPath, [path.resolve('node_modules', script), ...args], { ...options, cwd: `${root}/${folder}` });
const read = (file) => fs.readFileSync(`${root}/${file}`, 'utf8');
/** All texts that the pattern's group finds. `pairs` makes an object from two groups. */
const all = (text, pattern) => [...text.matchAll(pattern)].map(([, found]) => found);
const pairs = (text, pattern) => Object.fromEntries([...text.matchAll(pattern)].map(([, name, value]) => [name, value]));
/** The native packages that a build links, and their configuration. */
const resolved = (platform) =>
  JSON.parse(run('.', 'expo-modules-autolinking/bin/expo-modules-autolinking.js', 'resolve', '-p', platform, '--json'));
/** The native modules of a build, by package name. */
const linked = (platform) => Object.fromEntries(resolved(platform).modules.map((each) => [each.packageName, each]));

run('.', 'expo/bin/cli', 'prebuild', '--clean', '--no-install');

// The builds for both systems make the application's configuration with this script.
run('android', 'expo-constants/scripts/getAppConfig.js', '.', 'android');
assert.deepEqual(JSON.parse(read('android/app.config')).extra.settings, settings);
// Each build also runs this script, and ends when it fails.
for (const platform of ['android', 'ios'])
  run('.', 'expo-updates/utils/build/createUpdatesResources.js', platform, root, platform, 'only-fingerprint', 'index.ts');

assert.deepEqual(pairs(read('android/app/build.gradle'), /(applicationId|versionCode|versionName) ['"]?([\w.]+)/g), {
  applicationId: 'com.company.office',
  versionCode: '17',
  versionName: '2.3.0',
});
assert.match(read('android/app/src/main/res/values/strings.xml'), /app_name">我的公司</);
assert.match(read('android/app/src/main/res/values/colors.xml'), /iconBackground">#00b3a2</);

const manifest = read('android/app/src/main/AndroidManifest.xml');
assert.deepEqual(pairs(manifest, /<meta-data android:name="(com\..+?)" android:value="(.*?)"/g), {
  'com.alibaba.app.appkey': '300000001',
  'com.alibaba.app.appsecret': settings.pushSettings.android.appSecrect,
  'com.amap.api.v2.apikey': 'map-of-android',
  'com.huawei.hms.client.appid': 'appid=400000001',
});
assert.match(manifest, /updates.ENABLED" android:value="false"/);
assert.ok(all(manifest, /<data android:scheme="(.+?)"/g).includes('lumora'));
// If one of these is missing, the open page closes when a code reader connects by Bluetooth.
for (const change of ['keyboard', 'keyboardHidden', 'navigation'])
  assert.ok(/configChanges="(.+?)"/.exec(manifest)[1].split('|').includes(change));
// The permissions from the packages' own manifests are not in this list.
assert.deepEqual(all(manifest, /<uses-permission android:name="android.permission.(\w+)"(?! tools:node="remove")/g), [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'ACCESS_WIFI_STATE',
  'CAMERA',
  'INTERNET',
  'MODIFY_AUDIO_SETTINGS',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'RECORD_AUDIO',
  'VIBRATE',
  'WRITE_EXTERNAL_STORAGE',
]);
// Without this line, Gradle runs out of memory.
assert.match(read('android/gradle.properties'), /^android.jetifier.ignorelist=react-android,hermes-android$/m);
const pdfView = read('node_modules/react-native-pdf/android/src/main/java/org/wonday/pdf/PdfView.java');
assert.ok(pdfView.includes('PageDrawing.end('), 'The packages are not mended: run `npm ci`');
// Expo's packages also contain prebuilt native parts, which lack our patches. So a patched package is built from its sources.
for (const platform of ['android', 'apple'])
  assert.deepEqual(resolved(platform).configuration, { buildFromSource: ['expo-image-manipulator'] });
assert.match(read('android/app/src/main/res/values/strings.xml'), /user_interface_style.*>light</);
assert.deepEqual(linked('android')['kt-push'].projects[0].packages, ['kt.push.KtPushPackage']);
assert.ok(linked('android')['kt-qrcode']);

// Xcode's project is named by the Latin letters of the application's name, or "app" if it has none.
const info = read('ios/app/Info.plist');
const texts = pairs(info, /<key>(.+?)<\/key>\s*<string>(.*?)<\/string>/g);
assert.deepEqual(Object.fromEntries(Object.entries(texts).filter(([name]) => name.endsWith('UsageDescription'))), {
  NSCameraUsageDescription: '用于扫描条码和拍照',
  NSLocationWhenInUseUsageDescription: '用于签到和附近客户',
  NSMicrophoneUsageDescription: '用于语音输入',
  NSPhotoLibraryAddUsageDescription: '用于保存图片',
  NSPhotoLibraryUsageDescription: '用于选择要上传的图片',
});
assert.equal(texts.CFBundleDisplayName, '我的公司');
assert.equal(texts.CFBundleShortVersionString, '2.3.0');
assert.equal(texts.CFBundleVersion, '17');
assert.match(info, /ITSAppUsesNonExemptEncryption<\/key>\s*<true/);
assert.match(read('ios/app.xcodeproj/project.pbxproj'), /PRODUCT_BUNDLE_IDENTIFIER = "com.company.office"/);
assert.ok(fs.existsSync(`${root}/ios/app/Images.xcassets/AppIcon.appiconset/App-Icon-1024x1024@1x.png`));
assert.equal(texts.AMapApiKey, 'map-of-ios');
assert.equal(texts.CFBundleDevelopmentRegion, 'zh_CN');
assert.doesNotMatch(info, /UIBackgroundModes/);
// Applications without scenes die at their start when they are built with Xcode 27.
assert.match(info, /UIApplicationSceneManifest/);
assert.match(read('ios/app/Supporting/Expo.plist'), /EXUpdatesEnabled<\/key>\s*<false/);
assert.match(read('ios/app/Supporting/Expo.plist'), /EXUpdatesRuntimeVersion<\/key>\s*<string>2.3.0</);
assert.match(read('ios/Podfile'), /^source '.+aliyun-specs.git'\nsource 'https:\/\/cdn.cocoapods.org\/'\n/);
assert.deepEqual(linked('apple')['kt-push'].appDelegateSubscribers, ['KtPushAppDelegate']);

const schemes = all(/CFBundleURLSchemes<\/key>\s*<array>(.*?)<\/array>/s.exec(info)[1], /<string>(.+?)<\/string>/g);
assert.ok(schemes.includes('lumora') && schemes.includes('wxcompany'), String(schemes));
assert.match(read('ios/app/app.entitlements'), /<string>applinks:links.company.example<\/string>/);
