import React from 'react';
import { type GestureResponderEvent, PanResponder, Pressable, StyleSheet, Text, View } from 'react-native';
import { type Position, project, unproject } from '@/core/services/geography';
import type { Camera, MapCircleProps, MapHandle, MapLineProps, MapMarkerProps, MapViewProps } from './mapProps';

const gridSize = 64;

interface Place {
  left: number;
  top: number;
}

interface Projection {
  toScreen: (position: Position) => Place;
  /** Screen points for one metre. */
  scale: (at: Position) => number;
}

const MapContext = React.createContext<Projection>({ toScreen: () => ({ left: 0, top: 0 }), scale: () => 0 });

interface State extends Camera {
  width: number;
  height: number;
}

/** Replaces the phones' map: markers and circles lie on a plain grid that can be moved and zoomed. */
export class MapView extends React.Component<MapViewProps, State> implements MapHandle {
  override state: State = { ...this.props.camera, width: 0, height: 0 };

  moveCamera(camera: Partial<Camera>): void {
    this.setState((state) => ({ ...state, ...camera }), this.reportCamera);
  }

  private reportCamera = (): void => {
    const { target, zoom } = this.state;
    this.props.onCameraIdle?.({ target, zoom });
  };

  private zoomBy(step: number): void {
    this.setState(({ zoom }) => ({ zoom: Math.min(20, Math.max(3, zoom + step)) }), this.reportCamera);
  }

  /** The position that is `x` and `y` screen points away from another one. */
  private beside(position: Position, x: number, y: number): Position {
    const { zoom } = this.state;
    const start = project(position, zoom);
    return unproject({ x: start.x + x, y: start.y + y }, zoom);
  }

  private press = ({ nativeEvent }: GestureResponderEvent): void => {
    // Browsers report a click at the end of a drag, too.
    if (this.hasMoved) return;
    const { target, width, height } = this.state;
    const { offsetX, offsetY } = nativeEvent as unknown as MouseEvent;
    this.props.onPress?.(this.beside(target, offsetX - width / 2, offsetY - height / 2));
  };

  private dragStart = this.props.camera.target;
  private hasMoved = false;

  private drag = PanResponder.create({
    onStartShouldSetPanResponderCapture: () => (this.hasMoved = false),
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.hypot(dx, dy) > 4,
    onPanResponderGrant: () => {
      this.hasMoved = true;
      this.dragStart = this.state.target;
    },
    onPanResponderMove: (_event, { dx, dy }) => this.setState({ target: this.beside(this.dragStart, -dx, -dy) }),
    onPanResponderRelease: this.reportCamera,
  });

  override componentDidMount(): void {
    // Waits until the screen has its reference to the map.
    queueMicrotask(() => this.props.onLoad?.());
  }

  override render(): React.ReactNode {
    const { target, zoom, width, height } = this.state;
    const middle = project(target, zoom);
    const toScreen = (position: Position): Place => {
      const { x, y } = project(position, zoom);
      return { left: width / 2 + x - middle.x, top: height / 2 + y - middle.y };
    };
    const scale = ({ latitude }: Position): number => (256 * 2 ** zoom) / (40_075_017 * Math.cos((latitude * Math.PI) / 180));
    const lines = (length: number, origin: number) =>
      Array.from({ length: Math.ceil(length / gridSize) + 1 }, (_line, index) => index * gridSize - (origin % gridSize));
    return (
      <View
        {...this.drag.panHandlers}
        accessibilityLabel="地图"
        style={[styles.map, this.props.style]}
        onLayout={({ nativeEvent: { layout } }) => this.setState({ width: layout.width, height: layout.height })}
      >
        <Pressable accessible={false} style={StyleSheet.absoluteFill} onPress={this.press}>
          {lines(width, middle.x).map((left) => (
            <View key={`x${left}`} pointerEvents="none" style={[styles.line, { left, top: 0, bottom: 0, width: 1 }]} />
          ))}
          {lines(height, middle.y).map((top) => (
            <View key={`y${top}`} pointerEvents="none" style={[styles.line, { top, left: 0, right: 0, height: 1 }]} />
          ))}
        </Pressable>
        <MapContext.Provider value={{ toScreen, scale }}>{this.props.children}</MapContext.Provider>
        <View style={styles.zoom}>
          <ZoomButton text="+" label="放大地图" onPress={() => this.zoomBy(1)} />
          <ZoomButton text="−" label="缩小地图" onPress={() => this.zoomBy(-1)} />
        </View>
      </View>
    );
  }
}

const ZoomButton = ({ text, label, onPress }: { text: string; label: string; onPress: () => void }): React.ReactNode => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.zoomButton}>
    <Text style={styles.zoomText}>{text}</Text>
  </Pressable>
);

export function MapMarker({ position, children, onPress, accessibilityLabel = '地图标记', zIndex = 1 }: MapMarkerProps): React.ReactNode {
  const place = React.useContext(MapContext).toScreen(position);
  return (
    <View pointerEvents="box-none" style={[styles.marker, place, { zIndex }]}>
      <Pressable accessibilityRole={onPress && 'button'} accessibilityLabel={accessibilityLabel} disabled={!onPress} onPress={onPress}>
        {children ?? <View style={styles.pin} />}
      </Pressable>
    </View>
  );
}

export function MapCircle({ center, radius, strokeWidth, strokeColor, fillColor }: MapCircleProps): React.ReactNode {
  const { toScreen, scale } = React.useContext(MapContext);
  const { left, top } = toScreen(center);
  const size = radius * scale(center);
  const circle = { left: left - size, top: top - size, width: 2 * size, height: 2 * size, borderRadius: size };
  return (
    <View
      pointerEvents="none"
      style={[styles.placed, circle, { borderWidth: strokeWidth, borderColor: strokeColor, backgroundColor: fillColor }]}
    />
  );
}

export function MapLine({ points, strokeWidth = 4, strokeColor }: MapLineProps): React.ReactNode {
  const { toScreen } = React.useContext(MapContext);
  const places = points.map(toScreen);
  return places.slice(1).map((end, index) => {
    const start = places[index]!;
    const [x, y] = [end.left - start.left, end.top - start.top];
    const width = Math.hypot(x, y);
    // The line is turned around its own middle.
    const left = (start.left + end.left - width) / 2;
    const top = (start.top + end.top - strokeWidth) / 2;
    const turn = { transform: [{ rotate: `${Math.atan2(y, x)}rad` }] };
    return (
      <View
        key={index}
        pointerEvents="none"
        style={[styles.placed, turn, { left, top, width, height: strokeWidth, backgroundColor: strokeColor }]}
      />
    );
  });
}

const styles = StyleSheet.create({
  map: { overflow: 'hidden', backgroundColor: '#EEF3F1' },
  line: { position: 'absolute', backgroundColor: '#DFE7E4' },
  placed: { position: 'absolute' },
  // Room for the marker's drawing, which stands in the middle of the lower edge.
  marker: {
    position: 'absolute',
    width: 400,
    height: 400,
    marginLeft: -200,
    marginTop: -400,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  pin: { width: 18, height: 18, borderRadius: 9, borderBottomRightRadius: 0, backgroundColor: '#E5484D', transform: [{ rotate: '45deg' }] },
  zoom: { position: 'absolute', right: 12, bottom: 24, borderRadius: 8, backgroundColor: '#FFFFFF', zIndex: 1000 },
  zoomButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  zoomText: { fontSize: 22, color: '#333333' },
});
