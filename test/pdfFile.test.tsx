import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import { PdfPage } from '@/components/viewer/PdfPage';
import { tap } from './standIn';

// The native library is replaced by an element of this name in `test/native-libraries.js`.
const document = () => screen.UNSAFE_getByType('Pdf' as never).props;

it('asks for the whole name of a file, and says when it could not be loaded', async () => {
  render(<PdfPage url="https://files/a/报告#2.pdf" />);
  await act(async () => {});
  expect(document().source.uri).toBe('https://files/a/%E6%8A%A5%E5%91%8A%232.pdf');
  act(() => void document().onError(new Error('404')));
  await tap('加载失败，点击重试');
  expect(document().source.uri).toContain('.pdf');
});

it('asks the file server each time, as it wants to be asked', async () => {
  render(<PdfPage url="https://files/a/drawing.pdf" />);
  await act(async () => {});
  const { cache, headers } = document().source;
  expect(cache).toBeFalsy();
  expect(headers).toEqual({ referer: expect.stringMatching(/^http.+\/files\/stored$/) });
});
