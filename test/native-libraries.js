// Replaces the native libraries, which don't run in tests. Every test file gets these mocks, and may replace them.

// React draws until 5 ms have passed, then lets others go on. Each look at the clock takes 1.5 ms here, so it draws one thing at a time,
// as on a busy machine: a test that doesn't wait until all is drawn fails everywhere.
const now = performance.now.bind(performance);
let looks = 0;
performance.now = () => now() + 1.5 * (looks += 1);

// Phones have this global, but jest's preset lacks it. Without it echarts takes the machine for a browser.
globalThis.self ??= globalThis;

// Gestures: our own two modules are replaced, not the libraries behind them, whose mocks take 20 s to compile.
jest.mock('../src/platform/AppFrame', () => ({ AppFrame: ({ children }) => children }));
jest.mock('../src/platform/gestureLibraries', () => {
  const { View } = require('react-native');
  return {
    GestureArea: View,
    ResumableZoom: View,
    Gallery: ({ data, renderItem }) => data.map((item, index) => <View key={index}>{renderItem(item, index)}</View>),
    ReanimatedSwipeable: ({ children, renderRightActions }) => (
      <View>
        {children}
        {renderRightActions?.()}
      </View>
    ),
  };
});

jest.mock('@react-native-async-storage/async-storage', () => require('@react-native-async-storage/async-storage/jest/async-storage-mock'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

jest.mock('react-native-pdf', () => 'Pdf');
jest.mock('react-native-blob-util', () => ({ fs: { dirs: {} } }));
jest.mock('react-native-tcp-socket', () => ({ createConnection: () => ({ on() {}, write() {}, destroy() {} }) }));

jest.mock('expo-camera', () => ({
  Camera: { requestCameraPermissionsAsync: async () => ({ granted: false }) },
  scanFromURLAsync: async () => [],
}));
jest.mock('expo-audio', () => ({ AudioModule: {}, RecordingPresets: {} }));
jest.mock('expo-video', () => ({ VideoView: 'VideoView', createVideoPlayer: () => ({ release() {} }) }));
jest.mock('expo-media-library', () => ({}));
jest.mock('expo-native-wechat', () => ({
  registerApp: async () => ({ success: true }),
  isWechatInstalled: async () => ({ success: false }),
}));
jest.mock('expo-network', () => ({ addNetworkStateListener: jest.fn() }));
jest.mock('expo-gaode-map', () => ({
  MapView: 'MapView',
  Marker: 'Marker',
  Circle: 'Circle',
  ExpoGaodeMapModule: {
    getPrivacyStatus: () => ({ isReady: true }),
    setPrivacyConfig() {},
    initSDK() {},
    requestLocationPermission: async () => ({ granted: false }),
  },
}));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

// A database that accepts everything and stores nothing.
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async () => ({
    execAsync: async () => {},
    runAsync: async () => {},
    withTransactionAsync: (work) => work(),
    getFirstAsync: async () => null,
    getFirstSync: () => null,
    getAllAsync: async () => [],
  }),
}));

// The application as it is built for the stand-in platform.
jest.mock('../src/core/config/settings', () => ({ settings: require('../settings/dev.json') }));
