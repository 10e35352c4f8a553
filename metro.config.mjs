import diagnostics from 'node:diagnostics_channel';
import { createRequire } from 'node:module';
import path from 'node:path';
import { getDefaultConfig } from 'expo/metro-config.js';

const config = getDefaultConfig(import.meta.dirname);

// expo-sqlite and the barcode reader bring wasm files to the web.
config.resolver.assetExts.push('wasm');

// tslib's module entry, used by echarts, has no default export under Metro: take its plain ES file.
config.resolver.resolveRequest = (context, name, platform) => {
  if (name !== 'tslib') return context.resolveRequest(context, name, platform);
  const entry = createRequire(context.originModulePath).resolve('tslib');
  return { type: 'sourceFile', filePath: path.join(path.dirname(entry), 'tslib.es6.js') };
};

// A module is evaluated when something of it is first used, not when it is first named: the start takes a third less.
config.transformer.getTransformOptions = async () => ({ transform: { experimentalImportSupport: true, inlineRequires: true } });

// The development server hosts the stand-in platform too. Expo answers the page before any middleware of a project could add
// headers to it, and does not hand out its server: Node names it with the first request.
if (process.argv.includes('start')) {
  // Only what the platform loads goes through tsx: Expo reads its own TypeScript files in another way.
  const tsx = createRequire(import.meta.url)('tsx/cjs/api').register({ namespace: 'platform' });
  const { attachPlatform } = tsx.require('./server/platform.ts', import.meta.url);
  const { describeAccounts } = tsx.require('./server/world/account/accounts.ts', import.meta.url);
  const firstRequest = 'http.server.request.start';
  diagnostics.subscribe(firstRequest, function addPlatform({ server }) {
    diagnostics.unsubscribe(firstRequest, addPlatform);
    attachPlatform(server);
  });
  console.log(describeAccounts());
}

export default config;
