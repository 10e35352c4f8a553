import React from 'react';
import { Platform } from 'react-native';
import { Layer } from '@/core/overlay/Layer';
import type { LocalFile } from '@/platform/pickFile';
import { type PictureOptions, takeElsewhere, toFile } from '@/platform/pickPicture';
import { lazyComponent } from '../lazyComponent';

const PictureCamera = lazyComponent(async () => (await import('../scanner/PictureCamera')).PictureCamera);

/**
 * Takes a picture; undefined if the user leaves without one. The phone's own camera is another application: if memory is short, Android
 * ends the one behind it, and the open form is lost. So that camera is only used for pictures that are cropped.
 */
export async function takePicture(options: PictureOptions = {}): Promise<LocalFile | undefined> {
  const { Camera } = await import('expo-camera');
  const { granted } = await Camera.requestCameraPermissionsAsync();
  // Without a camera, a browser offers its files instead, but only shortly after a press.
  const offersFiles = Platform.OS === 'web' && navigator.userActivation?.isActive !== false;
  if (!granted && !offersFiles) throw '没有相机权限，请在系统设置中开启';
  if (!granted || options.cropping) return takeElsewhere(options);
  return new Promise((resolve) => {
    const layer = Layer.show(
      () => (
        <PictureCamera
          onLeave={() => layer.close()}
          onTake={(picture) => {
            resolve(toFile(picture, options));
            layer.close();
          }}
        />
      ),
      { onClose: () => resolve(undefined) },
    );
  });
}
