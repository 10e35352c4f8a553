import { Circle, ExpoGaodeMapModule, MapView as GaodeMap, type MapViewRef, Marker, Polyline } from 'expo-gaode-map';
import React from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import type { Camera, MapCircleProps, MapHandle, MapLineProps, MapMarkerProps, MapViewProps } from './mapProps';

/** A map with the user's own position. Its children are markers, circles and clusters. */
export class MapView extends React.Component<MapViewProps> implements MapHandle {
  private map = React.createRef<MapViewRef>();
  /** The library only gets the first camera: it would follow each later one. */
  private firstCamera = this.props.camera;

  moveCamera(camera: Partial<Camera>, duration = 0): void {
    this.map.current?.moveCamera(camera, duration).catch(() => undefined);
  }

  override render(): React.ReactNode {
    const { onCameraIdle, onLoad, onPress, style, children } = this.props;
    // The library throws if the map is drawn before the library knows of the user's consent.
    if (!ExpoGaodeMapModule.getPrivacyStatus().isReady) {
      return (
        <View style={[styles.refused, style]}>
          <Text>同意隐私政策后可以查看地图</Text>
        </View>
      );
    }
    return (
      <GaodeMap
        ref={this.map}
        style={style}
        initialCameraPosition={this.firstCamera}
        myLocationEnabled
        myLocationButtonEnabled
        scaleControlsEnabled
        compassEnabled={false}
        onCameraIdle={({ nativeEvent: { cameraPosition } }) => onCameraIdle?.({ ...this.firstCamera, ...cameraPosition })}
        onLoad={onLoad}
        onMapPress={({ nativeEvent: { latitude, longitude } }) => onPress?.({ latitude, longitude })}
      >
        {children}
      </GaodeMap>
    );
  }
}

export function MapMarker({ position, children, onPress, zIndex }: MapMarkerProps): React.ReactNode {
  const [height, setHeight] = React.useState(0);
  const measure = (event: LayoutChangeEvent): void => setHeight(event.nativeEvent.layout.height);
  return (
    // The middle of the drawing's lower edge is at the position: Android reads `anchor`, iOS `centerOffset`.
    <Marker position={position} anchor={{ x: 0.5, y: 1 }} centerOffset={{ x: 0, y: -height / 2 }} zIndex={zIndex} onMarkerPress={onPress}>
      {children && <View onLayout={measure}>{children}</View>}
    </Marker>
  );
}

export const MapCircle = (props: MapCircleProps): React.ReactNode => <Circle {...props} />;
export const MapLine = (props: MapLineProps): React.ReactNode => <Polyline {...props} />;

const styles = StyleSheet.create({ refused: { alignItems: 'center', justifyContent: 'center' } });
