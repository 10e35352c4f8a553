const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The packages are the application's own.
config.watchFolders = [path.resolve(__dirname, '../../node_modules')];
module.exports = config;
