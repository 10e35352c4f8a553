import { offerAgain } from '@/components/form/offerAgain';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { config } from '@/core/config/config';
import { onSessionEnd } from '@/core/requests/sessionEnd';
import { fileDownload } from '@/core/services/fileDownload';
import { ossUpload } from '@/core/services/ossUpload';
import { presignPut } from '@/core/services/presignPut';
import { uploadService } from '@/core/services/uploadService';
import { appStore } from '@/core/store/appStore';
import { upload } from '@/platform/upload';

jest.mock('@/platform/upload');

const send = jest.mocked(upload);
const stored = (data: object) => send.mockResolvedValue(JSON.stringify({ code: '0', data }));
const photo = { path: 'file:///photos/2026-12-现场.jpg' };

beforeEach(() => {
  send.mockReset();
  config.APPREVIEW = false;
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'secret', uname: 'wang' } });
});

it('sends a file to the file service under a name without "-"', async () => {
  stored({ urls: ['a.jpg', 'b.jpg'] });
  const append = jest.spyOn(FormData.prototype, 'append');
  expect(await uploadService.uploadFile({ ...photo, size: 12 })).toEqual({ filename: '202612现场.jpg', size: 12, url: 'a.jpg' });

  const { url, headers } = send.mock.calls[0]![0];
  expect(url).toMatch(/\/files\/zuul\/fileUpload\/cos\/upload$/);
  expect(headers).toEqual({ Authorization: 'Bearer secret', sysId: '1' });
  expect(append.mock.calls).toEqual([
    ['fileType', 'image'],
    ['file', expect.objectContaining({ uri: photo.path, name: '202612现场.jpg' })],
  ]);
});

it('answers as many addresses as were asked for', async () => {
  const pair = { fileUrl: 'a.mp4', snapshotImageUrl: 'a.png' };
  stored({ urls: ['a.mp4', 'b.mp4'], fileUrls: [pair] });
  expect((await uploadService.uploadFile(photo, 'all', { multiple: true })).url).toEqual(['a.mp4', 'b.mp4']);
  expect((await uploadService.uploadFile(photo, 'all', { thumbnail: true })).url).toEqual(pair);
});

it.each([
  ['a refusal', '{"code":"1","msg":"文件过大"}', '文件过大'],
  ['a web page', '<html>502</html>', '文件服务没有正确应答，请稍后再试'],
  ['a success that stored nothing', '{"code":"0","data":{"urls":[]}}', '文件没有保存成功'],
])('rejects with a text after %s', async (_what, answer, text) => {
  send.mockResolvedValue(answer);
  await expect(uploadService.uploadFile(photo)).rejects.toBe(text);
});

const enter = (uname: string, token?: string) => ({ type: 'SET_USERINFO', userInfo: { uname, token } }) as const;

it.each([
  ['the same user has signed in', [enter('wang', 'new')], 'offered'],
  ['they have by their account in another company', [enter('wang_hz', 'new'), enter('wang'), enter('wang', 'newer')], 'offered'],
  ['another one has', [enter('li', 'new'), enter('wang'), { type: 'SET_LOGOUT' } as const, enter('li', 'new')], ''],
])('offers a file again that the end of the session has kept back, once %s', async (what, signingIn, outcome) => {
  appStore.dispatch(enter('wang', what));
  const happened: string[] = [];
  const stop = onSessionEnd((reason) => void happened.push(reason));
  jest.spyOn(ktOperateBtn, 'confirm').mockImplementation((_text, [, again]) => {
    happened.push('asked');
    again?.onPress?.();
  });
  send.mockResolvedValue('{"code":"402","msg":"您的账号已在其他设备登录"}');
  const failure: unknown = await uploadService.uploadFile(photo).catch((text: unknown) => text);
  const offered = offerAgain(failure).then(
    () => 'offered',
    (text: unknown) => text,
  );
  expect(happened).toEqual(['elsewhere']);
  signingIn.forEach((action) => appStore.dispatch(action));
  expect(await offered).toBe(outcome);
  stop();
});

it('signs an upload to the object storage as the vendor does', () => {
  const bucket = { name: 'kt-dev', address: 'https://kt-dev/', region: 'cn-shanghai', ...config.oss.secret };
  const address = presignPut(bucket, 'yavel_upload/现场 照片(1).png', 'image/png', new Date('2026-12-22T08:30:00Z'));
  // This signature was made with the vendor's own client.
  expect(address).toMatch(/&x-oss-signature=697b066927f70820a6e66658f12ead247f1fd38d7011162807f00d170976c4cf$/);
});

it('tries an upload to the object storage again when the network fails', async () => {
  send.mockRejectedValueOnce(new Error('网络异常')).mockResolvedValueOnce('');
  expect(await ossUpload.upload({ path: '/tmp/a.m4a', name: 'a.m4a' })).toEqual({ Location: 'yavel_upload/a.m4a' });
  send.mockRejectedValue(new Error('网络异常'));
  await expect(ossUpload.upload({ path: '/tmp/a.m4a', name: 'a.m4a' })).rejects.toThrow('网络异常');
  expect(send).toHaveBeenCalledTimes(2 + 4);
});

it('sends nothing to the vendor while a store reviews the application and nobody has accepted the policy', async () => {
  config.APPREVIEW = true;
  appStore.dispatch({ type: 'SET_LOGOUT' });
  await expect(ossUpload.upload({ path: '/tmp/a.m4a', name: 'a.m4a' })).rejects.toThrow('隐私政策');
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: config.AUDIT_ACCOUNT } });
  expect(await ossUpload.init()).toBe(false);
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'wang' } });
  expect(await ossUpload.init()).toBe(true);
});

it('encodes only the name of a file to download, once', () => {
  expect(fileDownload.formatUrl('https://files/a/报价 单.pdf')).toBe('https://files/a/%E6%8A%A5%E4%BB%B7%20%E5%8D%95.pdf');
  expect(fileDownload.formatUrl('https://files/a/%E6%8A%A5%E4%BB%B7%20%E5%8D%95.pdf')).toBe(
    'https://files/a/%E6%8A%A5%E4%BB%B7%20%E5%8D%95.pdf',
  );
  expect(fileDownload.getFilename('https://files/a/%E6%8A%A5%E4%BB%B7.pdf')).toBe('报价.pdf');
});
