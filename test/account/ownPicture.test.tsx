import { act, render, waitFor } from '@testing-library/react-native';
import React from 'react';
import { account } from '@/api/account';
import { vodidiHuman } from '@/api/vodidiHuman';
import { connectApi } from '@/api/endpoint';
import { MyUserCard } from '@/components/business/MyUserCard';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { upload } from '@/platform/upload';
import { press, tap } from '../standIn';

jest.mock('@/platform/upload');
jest.mock('@/platform/pickPicture', () => ({
  pickPicture: async () => ({ name: 'me.jpg', size: 1, path: 'file:///me.jpg', content: {} }),
}));

it('sends the whole record with a new picture, also if it could not be read at first', async () => {
  jest.mocked(upload).mockResolvedValue('{"code":"0","data":{"urls":["me.jpg"]}}');
  const details = { staffId: '5', staffName: '王芳', phone: '13900136601' };
  const sent: object[] = [];
  let isOffline = true;
  jest.spyOn(unit.Toast, 'show').mockImplementation();
  const answer = async (path: string, body: unknown) => {
    if (path === vodidiHuman.staffUpdate.path) return void sent.push(body as object);
    if (path === account.myDetails.path && isOffline) throw '网络连接失败';
    return details;
  };
  connectApi({ get: answer, post: answer });
  let card: MyUserCard | null = null;
  render(
    <>
      <MyUserCard ref={(drawn) => void (card = drawn)} />
      <OverlayHost />
    </>,
  );
  await act(() => card!.getUserInfo());
  isOffline = false;
  await press('更换头像');
  await tap('从相册选择');
  await waitFor(() => expect(sent).toEqual([{ ...details, picture: 'me.jpg' }]));
});
