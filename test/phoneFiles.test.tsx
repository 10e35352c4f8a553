import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Image } from 'expo-image';
import React from 'react';
import { Linking, PermissionsAndroid, StyleSheet } from 'react-native';
import { HtmlView, plainText } from '@/components/extras/HtmlView';
import { UploadPicker } from '@/components/form/UploadPicker';
import { CodeCamera } from '@/components/scanner/CodeCamera';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { openFile } from '@/components/viewer/openFile';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { fileDownload } from '@/core/services/fileDownload';
import { pickFile } from '@/platform/pickFile';
import { pickPicture } from '@/platform/pickPicture';
import { press, tap } from './standIn';

/** The status of the server's answers. If undefined, no answer comes. */
let mockStatus: number | undefined;
const mockFetch = jest.fn();
const mockView = jest.fn();
jest.mock('react-native-blob-util', () => ({
  fs: { dirs: { CacheDir: '/cache', LegacyDownloadDir: '/downloads' } },
  android: { actionViewIntent: async (...viewed: unknown[]) => mockView(...viewed) },
  config: ({ path, appendExt, addAndroidDownloads }: Record<string, any>) => ({
    fetch(...request: unknown[]) {
      mockFetch(...request);
      const saved = { info: () => ({ status: mockStatus }), path: () => path ?? addAndroidDownloads?.path ?? `/cache/1.${appendExt}` };
      let cancel = (): void => undefined;
      const answer = new Promise((resolve, reject) => {
        cancel = () => reject(new Error('canceled'));
        if (mockStatus) resolve(saved);
      });
      return Object.assign(answer, { progress() {}, cancel });
    },
  }),
}));

const mockSaved = jest.fn();
let mockGranted = true;
jest.mock('expo-media-library', () => ({
  requestPermissionsAsync: async () => ({ granted: mockGranted }),
  Asset: { create: async (file: string) => mockSaved(file) },
}));

const mockScanned = jest.fn();
jest.mock('expo-camera', () => ({
  CameraView: 'CameraView',
  scanFromURLAsync: async (file: string) => {
    mockScanned(file);
    return [{ data: 'BX7001' }];
  },
}));

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: () => Promise.reject(new Error('Cannot load representation')) }));

const mockChosen = jest.fn();
jest.mock('expo-document-picker', () => ({ getDocumentAsync: async () => mockChosen() }));

const referer = { referer: expect.stringMatching(/^http.+\/files\/stored$/) };
const encoded = '%E6%8A%A5%E5%91%8A%232';

beforeEach(() => {
  mockStatus = 200;
  jest.clearAllMocks();
});
afterEach(() => act(() => Toast.hide()));

it('enlarges, reads and saves a picture as the file server wants to be asked', async () => {
  render(<OverlayHost />);
  const read = jest.fn();
  act(() => ImageZoomViewer.show('https://files/a/报告#2.png', { onReadQrcode: read }));
  await waitFor(() => expect(screen.UNSAFE_getByType(Image).props.source).toEqual({ uri: 'https://files/a/报告#2.png', headers: referer }));

  await press('保存图片');
  expect(await screen.findByText('图片已保存')).toBeTruthy();
  expect(mockSaved.mock.calls).toEqual([['file:///cache/1.png']]);
  mockStatus = 403;
  await press('保存图片');
  expect(await screen.findByText('图片保存失败')).toBeTruthy();
  expect(mockSaved).toHaveBeenCalledTimes(1);
  mockGranted = false;
  await press('保存图片');
  expect(await screen.findByText('没有相册权限，请在系统设置中开启')).toBeTruthy();

  mockStatus = 200;
  await press('识别二维码');
  expect(read).toHaveBeenCalledWith('BX7001');
  expect(mockScanned).toHaveBeenCalledWith('file:///cache/1.png');
  expect(mockFetch.mock.calls).toEqual(Array(3).fill(['GET', `https://files/a/${encoded}.png`, referer]));
});

it.each([
  [
    'a card, of which Android says the name alone',
    { data: '王芳', raw: 'BEGIN:VCARD\nN:王芳\nEND:VCARD' },
    'BEGIN:VCARD\nN:王芳\nEND:VCARD',
  ],
  ['a code on iOS, which says no more', { data: 'BX7001' }, 'BX7001'],
])('takes what stands in %s', (_what, code, data) => {
  const read = jest.fn();
  render(<CodeCamera onRead={read} />);
  screen.UNSAFE_getByType('CameraView' as never).props.onBarcodeScanned({ ...code, type: 'qr' });
  expect(read).toHaveBeenCalledWith({ data, type: 'qr' });
});

it.each([
  ['as it is called', 'https://files/a/报告#2.pdf', undefined, `${encoded}.pdf`, '报告_2.pdf'],
  ['encoded', `https://files/a/${encoded}.pdf`, undefined, `${encoded}.pdf`, '报告_2.pdf'],
  ['encoded, with what looks encoded in its name', 'https://files/a/%2530.pdf', undefined, '%2530.pdf', '_30.pdf'],
  ['under another name', 'https://files/a/1.pdf', '../增长5%?.pdf', '1.pdf', '.._增长5__.pdf'],
])('opens a document whose address comes %s', async (_what, url, fileNameOptional, asked, kept) => {
  await openFile([{ url, fileNameOptional }]);
  expect(mockFetch).toHaveBeenCalledWith('GET', `https://files/a/${asked}`, referer);
  expect(mockView).toHaveBeenCalledWith(`/cache/${kept}`, 'application/pdf');
});

it('opens a film of an iPhone only where files of any kind are sent', async () => {
  const film = [{ url: 'https://files/a/1.MOV' }];
  await expect(openFile(film)).rejects.toBe('app端暂不支持此种格式附件预览，请去pc端预览');
  await openFile(film, { ofAnyKind: true });
  expect(mockView).toHaveBeenCalledWith('/cache/1.MOV', 'video/quicktime');
});

it('does not take a refusal for the document', async () => {
  mockStatus = 404;
  await expect(openFile([{ url: 'https://files/a/1.pdf' }])).rejects.toBe('打开文件失败！');
  expect(mockView).not.toHaveBeenCalled();
});

it('gives up a document of which nothing more comes', async () => {
  mockStatus = undefined;
  jest.useFakeTimers();
  const opened = expect(openFile([{ url: 'https://files/a/1.pdf' }])).rejects.toBe('打开文件失败！');
  await jest.advanceTimersByTimeAsync(60_000);
  await opened;
  jest.useRealTimers();
});

it("downloads to a place that Android's download manager finds again", async () => {
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('granted');
  await expect(fileDownload.downloadFile('https://files/a/报告#2.pdf')).resolves.toBe('/downloads/报告_2.pdf');
});

it('draws rich text with its pictures, and with those sizes alone that say something by themselves', () => {
  const sizes = ['18px', '10.5pt', '0.9em', '90%', 'small'];
  const spans = sizes.map((size) => `<span style="font-size: ${size}">${size}</span>`);
  render(<HtmlView html={`<p>${spans.join('')}</p><img src="https://files/a/1.png">`} />);
  expect(sizes.map((size) => StyleSheet.flatten(screen.getByText(size).props.style).fontSize)).toEqual([
    18,
    14,
    ...Array(3).fill(undefined),
  ]);
  expect(screen.UNSAFE_getByProps({ resizeMode: 'contain' }).props.source).toEqual({ uri: 'https://files/a/1.png', headers: referer });
});

it('opens links whose text has a font', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<HtmlView html='<a href="https://files/a"><font color="red">请答复</font></a>' />);
  fireEvent.press(screen.getByText('请答复'));
  expect(open).toHaveBeenCalledWith('https://files/a');
});

it('keeps a line together in which programs have left marks of their own', () => {
  render(<HtmlView html="<p>数量：<span>30<o:p></o:p></span></p>" />);
  screen.getByText('数量：30');
});

it.each([
  '<div style="background: #c00 none; color: #fff"><p>今天付清</p></div>',
  '<table bgcolor="#c00"><tr><td><font color="#fff">今天付清</font></td></tr></table>',
  '<div style="background: url(https://files/a.png) #c00"><p style="color: #fff">今天付清</p></div>',
  '<div style="background: linear-gradient(90deg, #c00, #900)"><p style="color: #fff">今天付清</p></div>',
  '<DIV style="BACKGROUND-COLOR: #C00; COLOR: #FFF !important"><p style="color: inherit">今天付清</p></DIV>',
])('draws light text on its ground: %s', (html) => {
  const { toJSON } = render(<HtmlView html={html} />);
  expect(StyleSheet.flatten(screen.getByText('今天付清').props.style).color).toBe('#fff');
  expect(JSON.stringify(toJSON())).toContain('"backgroundColor":"#c00"');
});

it('draws cells side by side, but not those of a table around another one', () => {
  const html = '<table><tr><td>&nbsp;</td><td><table><tr><td>批号</td><td>箱数</td></tr></table></td></tr></table>';
  const { toJSON } = render(<HtmlView html={html} />);
  expect(JSON.stringify(toJSON()).match(/"flexDirection":"row"/g)).toHaveLength(1);
});

it('leaves style sheets and scripts out of a plain text', () =>
  expect(plainText('<style>p { margin: 0 }</style><script>go()</script><p>订单<br>A1</p>')).toBe('订单\nA1'));

it('sends a chosen file of which Android knows neither kind nor size', async () => {
  const file = { name: '图纸.dwg', uri: 'file:///cache/1.dwg' };
  mockChosen.mockReturnValue({ assets: [{ ...file, mimeType: null, size: null }] });
  const type = 'application/octet-stream';
  await expect(pickFile()).resolves.toEqual({ name: file.name, size: 0, path: file.uri, content: { ...file, type } });
});

it('tells that a picture cannot be had, such as one that lies in a cloud', async () => {
  await expect(pickPicture()).rejects.toBe('图片无法读取，请重试或选择其他图片');
});

it('tells that a chosen file cannot be read, and takes another one', async () => {
  mockChosen.mockRejectedValue(new Error('FailedToReadDocument'));
  render(
    <>
      <UploadPicker fileType="all" />
      <OverlayHost />
    </>,
  );
  await press('上传文件 请选择');
  await tap('选择文件');
  await screen.findByText('文件无法读取，请重新选择');
  await press('上传文件 请选择');
  await screen.findByText('选择文件');
});

it('calls a stored file by its path if its record has no name', () => {
  render(<UploadPicker fileType="all" list={[{ url: 'files/manual.pdf', filename: '' }]} />);
  screen.getByText('manual.pdf');
});
