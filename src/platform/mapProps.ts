import type React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Position } from '@/core/services/geography';

export interface Camera {
  target: Position;
  /** From 3 (the whole country) to 20 (a house). */
  zoom: number;
}

export interface MapViewProps extends React.PropsWithChildren {
  /** The first position of the camera. Later, `moveCamera` moves it. */
  camera: Camera;
  /** Called when the camera has stopped after a move by the user or by `moveCamera`. */
  onCameraIdle?: (camera: Camera) => void;
  onLoad?: () => void;
  onPress?: (position: Position) => void;
  style?: StyleProp<ViewStyle>;
}

/** What a reference to a map offers. */
export interface MapHandle {
  /** The move takes `duration` milliseconds. Without `duration`, the camera jumps. */
  moveCamera(camera: Partial<Camera>, duration?: number): void;
}

export interface MapMarkerProps {
  position: Position;
  /**
   * The drawing of the marker; default: a pin. The middle of its lower edge is at the position. Phones show a still picture of it: if the
   * drawing changes, the marker needs a new `key`.
   */
  children?: React.ReactNode;
  onPress?: () => void;
  accessibilityLabel?: string;
  /** Markers with a higher number cover those with a lower one. */
  zIndex?: number;
}

export interface MapCircleProps {
  center: Position;
  /** In metres. */
  radius: number;
  strokeWidth?: number;
  strokeColor?: string;
  fillColor?: string;
}

export interface MapLineProps {
  /** From the start of the line to its end. */
  points: Position[];
  strokeWidth?: number;
  strokeColor?: string;
}
