import { act, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { takePicture } from '@/components/picker/takePicture';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { press, tap } from './standIn';

const mockTake = jest.fn();
jest.mock('expo-camera', () => {
  const { Component, createElement } = jest.requireActual('react');
  class CameraView extends Component {
    takePictureAsync = mockTake;
    render() {
      return createElement('Camera', { testID: 'camera', ...this.props });
    }
  }
  return { CameraView, Camera: { requestCameraPermissionsAsync: async () => ({ granted: true }) } };
});
jest.mock('@/platform/pickPicture', () => ({ toFile: async ({ uri }: { uri: string }) => uri }));

test('a picture that fails is taken again, and a device without a front camera goes on with the other one', async () => {
  const told = jest.spyOn(Toast, 'show').mockImplementation();
  mockTake.mockRejectedValueOnce(new Error('Camera is closed')).mockResolvedValueOnce({ uri: 'a.jpg' });
  render(<OverlayHost />);
  const taken = takePicture();
  const camera = (await screen.findByTestId('camera')).props;
  await tap('切换镜头');
  expect(screen.getByTestId('camera').props.facing).toBe('front');
  await act(async () => camera.onMountError({}));
  expect(screen.getByTestId('camera').props.facing).toBe('back');
  await act(async () => camera.onCameraReady());
  await press('拍照');
  await waitFor(() => expect(told).toHaveBeenLastCalledWith('拍照失败，请重试'));
  await press('拍照');
  await tap('使用照片');
  expect(await taken).toBe('a.jpg');
  expect(screen.toJSON()).toBeNull();
});
