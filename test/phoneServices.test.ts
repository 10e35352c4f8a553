import { AppState, PermissionsAndroid, Platform } from 'react-native';
import { onSessionEnd } from '@/core/requests/sessionEnd';
import { locationServices } from '@/core/services/locationServices';
import { uploadService } from '@/core/services/uploadService';
import { wechat } from '@/core/services/wechatShare';
import { appStore } from '@/core/store/appStore';
import { locate, watch } from '@/platform/location';
import { startFonts } from '@/platform/startFonts';
import { play, startRecording } from '@/platform/recorder';
import { isInterrupted, signedOut, upload } from '@/platform/upload';

const mockWechat = { isInstalled: true, share: jest.fn() };
jest.mock('expo-native-wechat', () => ({
  registerApp: async () => ({ success: true }),
  isWechatInstalled: async () => ({ success: mockWechat.isInstalled }),
  shareImage: async (picture: object) => mockWechat.share(picture),
}));

const fix = { latitude: 23, longitude: 113 };
const mockMap = { isWatching: false, fault: '' };
jest.mock('expo-gaode-map', () => ({
  ExpoGaodeMapModule: {
    setPrivacyConfig() {},
    initSDK() {},
    // Behaves as on an iPhone.
    getCurrentLocation: () =>
      mockMap.isWatching ? new Promise(() => {}) : mockMap.fault ? Promise.reject(new Error(mockMap.fault)) : Promise.resolve(fix),
    requestLocationPermission: async () => ({ granted: false }),
    addLocationListener: () => ({ remove() {} }),
    start: () => void (mockMap.isWatching = true),
    stop: () => void (mockMap.isWatching = false),
  },
}));

jest.mock('expo-font', () => ({ loadAsync: () => Promise.reject(new Error('No space left')) }));

const mockRecorder = jest.fn();
let mockReport: (status: object) => void;
jest.mock('expo-audio', () => ({
  IOSOutputFormat: {},
  AudioQuality: {},
  setAudioModeAsync: async () => undefined,
  AudioModule: {
    AudioRecorder: class {
      constructor(options: object) {
        mockRecorder(options);
      }
      prepareToRecordAsync = async () => undefined;
      record = () => undefined;
    },
  },
  createAudioPlayer: () => ({
    addListener: (_event: string, listener: typeof mockReport) => void (mockReport = listener),
    play() {},
    remove() {},
  }),
}));

afterEach(() => jest.restoreAllMocks());

describe("Android's position", () => {
  const { ACCESS_COARSE_LOCATION: approximate, ACCESS_FINE_LOCATION: exact } = PermissionsAndroid.PERMISSIONS;
  it.each([
    ['the exact one', 'granted', 'granted', true],
    ['the approximate one', 'granted', 'denied', true],
    ['none', 'denied', 'never_ask_again', false],
  ] as const)('is had by whoever grants %s', async (_what, answerApproximate, answerExact, isHad) => {
    jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
    jest
      .spyOn(PermissionsAndroid, 'requestMultiple')
      .mockResolvedValue({ [approximate]: answerApproximate, [exact]: answerExact } as never);
    const located = locate();
    await (isHad ? expect(located).resolves.toEqual(fix) : expect(located).rejects.toThrow('没有定位权限'));
  });

  it('is not asked for again', async () => {
    jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true);
    const ask = jest.spyOn(PermissionsAndroid, 'requestMultiple');
    await locate();
    expect(ask).not.toHaveBeenCalled();
  });
});

describe('one position', () => {
  beforeEach(() => void jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true));

  it('is also had while each new one is reported, which goes on then', async () => {
    const end = await watch(() => undefined);
    await expect(locate()).resolves.toEqual(fix);
    expect(mockMap.isWatching).toBe(true);
    end();
    await locate();
    expect(mockMap.isWatching).toBe(false);
  });

  it('is not looked for while the user is in another application', async () => {
    const end = await watch(() => undefined);
    const [, turnTo] = (AppState.addEventListener as jest.Mock).mock.lastCall!;
    turnTo('background');
    expect(mockMap.isWatching).toBe(false);
    turnTo('active');
    expect(mockMap.isWatching).toBe(true);
    end();
    expect(mockMap.isWatching).toBe(false);
  });

  it('does not wait long for its address', async () => {
    jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
    jest.useFakeTimers();
    const located = locationServices.location.onceLocation();
    await jest.advanceTimersByTimeAsync(3000);
    jest.useRealTimers();
    await expect(located).resolves.toMatchObject(fix);
  });

  it('that cannot be had is told in words for the user', async () => {
    mockMap.fault = '━━━ 高德地图错误 [LOCATION_FAILED] 最常见原因：API Key 与 Bundle ID 不匹配！';
    await expect(locate()).rejects.toThrow(/^定位失败，请检查手机的定位服务和网络后重试$/);
  });
});

describe('sound', () => {
  it("is recorded with the system's own settings", async () => {
    await startRecording();
    expect(mockRecorder).toHaveBeenCalledWith(expect.objectContaining({ numberOfChannels: 1, audioEncoder: 'aac', extension: '.aac' }));
  });

  it('ends when it has been heard, and when it cannot be played', async () => {
    const heard = play('a.mp3', 1);
    mockReport({ didJustFinish: false, error: null });
    mockReport({ didJustFinish: true, error: null });
    await heard;
    const broken = play('b.mp3', 1);
    mockReport({ didJustFinish: false, error: 'Source error' });
    await expect(broken).rejects.toThrow('Source error');
  });
});

describe('sharing to WeChat', () => {
  it.each([
    ['goes to a chat', 26, true, undefined],
    ['says that WeChat is missing', 26, false, '未安装微信'],
    ['says that Android 7 cannot', 25, true, '此设备不支持'],
  ])('%s', async (_what, version, isInstalled, answer) => {
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    Object.assign(mockWechat, { isInstalled, share: jest.fn() });
    await expect(wechat.shareImageToChat('https://files/code.png')).resolves.toBe(answer);
    expect(mockWechat.share).toHaveBeenCalledTimes(answer ? 0 : 1);
  });
});

/** Makes the server answer each upload with this status. Returns the uploaded data. */
function answerUploads(status: number): unknown[] {
  const sent: unknown[] = [];
  class Answered {
    status = status;
    upload = {};
    onload = (): void => {};
    open = (): void => {};
    setRequestHeader = (): void => {};
    send = (body: unknown): void => {
      sent.push(body);
      setTimeout(() => this.onload());
    };
  }
  globalThis.XMLHttpRequest = Answered as never;
  return sent;
}

it.each([
  [503, true],
  [413, false],
])('whether a file that was answered with %s is worth another try: %s', async (status, isWorthIt) => {
  answerUploads(status);
  const failure = await upload({ method: 'POST', url: '', headers: {}, body: new FormData() }).catch((error: Error) => error.message);
  expect(isInterrupted(failure)).toBe(isWorthIt);
});

it('brings the login when a proxy refuses an upload because the session is over', async () => {
  answerUploads(401);
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'late' } });
  const ended = jest.fn();
  const stop = onSessionEnd(ended);
  await expect(uploadService.uploadFile({ path: 'file:///a.jpg' })).rejects.toBe(signedOut);
  expect(ended).toHaveBeenCalledWith('expired');
  stop();
});

it('starts without icons when Android has no room for their font', async () => {
  await expect(startFonts({})).resolves.toBeUndefined();
});

it('sends a file under the name that it has, as browsers do', async () => {
  const sent = answerUploads(200) as { getParts: () => { headers: object }[] }[];
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData') as { default: typeof FormData };
  const body = new PhoneForm();
  body.append('fileType', 'all');
  body.append('file', { uri: 'file:///cache/1.pdf', name: '送货单 "急".pdf', type: 'application/pdf' } as never);
  await upload({ method: 'POST', url: '', headers: {}, body });
  expect(sent[0]!.getParts().map(({ headers }) => headers)).toEqual([
    { 'content-disposition': 'form-data; name="fileType"' },
    { 'content-disposition': 'form-data; name="file"; filename="送货单 _急_.pdf"', 'content-type': 'application/pdf' },
  ]);
});
