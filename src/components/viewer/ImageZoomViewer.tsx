import React from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { unit } from '@/core/unit';
import { isFull } from '@/core/unit/texts';
import { saveToAlbum } from '@/platform/album';
import { onDevice } from '@/platform/onDevice';
import { readQrcode } from '@/platform/readQrcode';
import { HeaderIcon } from '../base/Header';
import { KtImage } from '../base/KtImage';
import { Gallery, GestureArea } from '../gestures';
import { Layer } from '@/core/overlay/Layer';
import { waitFor } from '../overlay/waitFor';
import { ViewerPage } from './ViewerPage';
import { color, role } from '../theme';

interface ZoomOptions {
  /** The picture to begin with. */
  index?: number;
  imgIndex?: number;
  saveToLocalByLongPress?: boolean;
  /** If given, the user can read a code in the picture. This gets the text of the code. */
  onReadQrcode?: (text: string) => void;
}

type Pictures = string | { url: string }[];

interface Props extends ZoomOptions {
  urls: string[];
  onClose: () => void;
}

function ZoomPage({ urls, index = 0, saveToLocalByLongPress = true, onReadQrcode, onClose }: Props): React.ReactNode {
  const [place, setPlace] = React.useState(index);
  const { width, height } = useWindowDimensions();
  const save = (): void =>
    void waitFor('正在保存中...', () =>
      saveToAlbum(urls[place] ?? '').then(
        () => unit.Toast.show('图片已保存'),
        // An `Error` of the album is for developers, also where an iPhone writes it in Chinese.
        (failure: unknown) => unit.Toast.show(typeof failure === 'string' || isFull(failure) ? failure : '图片保存失败'),
      ),
    );
  const readCode = async (): Promise<void> => {
    const text = await onDevice(urls[place] ?? '')
      .then(readQrcode)
      .catch(() => '');
    if (!text) {
      unit.Toast.show('图片中没有识别到二维码');
      return;
    }
    onClose();
    onReadQrcode?.(text);
  };
  const right = (
    <>
      {onReadQrcode && <HeaderIcon name="scan" label="识别二维码" onPress={() => void readCode()} />}
      {saveToLocalByLongPress && <HeaderIcon name="download" label="保存图片" onPress={save} />}
    </>
  );
  return (
    <ViewerPage dark title={urls.length > 1 ? `${place + 1}/${urls.length}` : ''} onClose={onClose} right={right}>
      <GestureArea style={styles.area}>
        <Gallery
          data={urls}
          initialIndex={index}
          onIndexChange={setPlace}
          renderItem={(uri: string) => (
            <KtImage source={{ uri }} style={[styles.picture, { width, height: height - 120 }]} contentFit="contain" />
          )}
        />
      </GestureArea>
      {!urls.length && <Text style={styles.empty}>暂无图片</Text>}
    </ViewerPage>
  );
}

/** Pictures over the whole screen, to page through and to enlarge. */
export const ImageZoomViewer = {
  show(pictures: Pictures, { imgIndex = 0, index = imgIndex, ...options }: ZoomOptions = {}): void {
    const urls = typeof pictures === 'string' ? [pictures] : pictures.map(({ url }) => url);
    const layer = Layer.show(() => <ZoomPage {...options} urls={urls} index={Math.max(0, index)} onClose={() => layer.close()} />);
  },
};

const styles = StyleSheet.create({
  area: { flex: 1 },
  picture: { backgroundColor: role.dark },
  empty: { color: color.white, textAlign: 'center' },
});
