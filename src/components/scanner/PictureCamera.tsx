import { type CameraCapturedPicture, CameraView } from 'expo-camera';
import React from 'react';
import { Image, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { unit } from '@/core/unit';
import { isFull } from '@/core/unit/texts';
import { HeaderIcon } from '../base/Header';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';

interface Props {
  onTake: (picture: CameraCapturedPicture) => void;
  onLeave: () => void;
}

const Word = ({ text, ...touch }: React.ComponentProps<typeof Touch> & { text: string }): React.ReactNode => (
  <Touch accessibilityRole="button" {...touch} style={styles.word}>
    <Text style={styles.text}>{text}</Text>
  </Touch>
);

/** More than is kept of a picture. Of its largest ones Android holds several copies in memory, which small phones don't have. */
const pictureSize = Platform.OS === 'android' ? '2592x1944' : undefined;

/** The camera over the whole screen, and then the picture, which the user accepts or takes again. */
export function PictureCamera({ onTake, onLeave }: Props): React.ReactNode {
  const camera = React.useRef<CameraView>(null);
  const [isReady, setReady] = React.useState(false);
  const [isLit, setLit] = React.useState(false);
  const [isFront, setFront] = React.useState(false);
  const [taken, setTaken] = React.useState<CameraCapturedPicture>();
  const { top, bottom } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();

  const take = async (): Promise<void> => {
    setReady(false);
    try {
      setTaken(await camera.current?.takePictureAsync());
    } catch (error) {
      setReady(true);
      unit.Toast.show(isFull(error) ? error : '拍照失败，请重试');
    }
  };

  return (
    <View style={styles.screen}>
      <View style={[styles.top, { paddingTop: top }]}>
        <HeaderIcon name="close" label="关闭相机" onPress={onLeave} />
      </View>
      <View style={styles.middle}>
        {taken ? (
          <Image source={{ uri: taken.uri }} style={StyleSheet.absoluteFill} resizeMode="contain" />
        ) : (
          <View style={width > height ? styles.lying : styles.upright}>
            <CameraView
              ref={camera}
              style={StyleSheet.absoluteFill}
              facing={isFront ? 'front' : 'back'}
              flash={isLit ? 'on' : 'off'}
              pictureSize={pictureSize}
              responsiveOrientationWhenOrientationLocked
              onCameraReady={() => setReady(true)}
              onMountError={() => {
                // Some devices have none in front.
                setFront(false);
                unit.Toast.show('相机无法使用，请稍后重试');
              }}
            />
          </View>
        )}
      </View>
      <View style={[styles.bottom, { paddingBottom: bottom + 16 }]}>
        {taken ? (
          <>
            <Word text="重拍" onPress={() => setTaken(undefined)} />
            <Word text="使用照片" onPress={() => onTake(taken)} />
          </>
        ) : (
          <>
            <Word text={isLit ? '闪光灯：开' : '闪光灯：关'} onPress={() => setLit(!isLit)} />
            <Touch
              accessibilityRole="button"
              accessibilityLabel="拍照"
              disabled={!isReady}
              style={[styles.shutter, !isReady && styles.waiting]}
              onPress={() => void take()}
            />
            <Word text="切换镜头" onPress={() => setFront(!isFront)} />
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: role.dark },
  top: { alignItems: 'flex-start', paddingHorizontal: 8 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // The shape of the pictures: these hold what was seen, and no more.
  upright: { width: '100%', maxHeight: '100%', aspectRatio: 3 / 4 },
  lying: { height: '100%', maxWidth: '100%', aspectRatio: 4 / 3 },
  bottom: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16, paddingTop: 16 },
  word: { minWidth: 96, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, color: color.white },
  shutter: { width: 72, height: 72, borderRadius: 36, borderWidth: 6, borderColor: role.quiet, backgroundColor: color.white },
  waiting: { opacity: 0.4 },
});
