import type React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Position } from '@/core/services/geography';

export interface Camera {
  target: Position;
  /** From 3, the whole country, to 20, a house. */
  zoom: number;
}

export interface MapViewProps extends React.PropsWithChildren {
  /** Where the camera stands at first. Later it is moved through the map's handle. */
  camera: Camera;
  /** The camera came to rest, moved by the user or through the handle. */
  onCameraIdle?: (camera: Camera) => void;
  onLoad?: () => void;
  onPress?: (position: Position) => void;
  style?: StyleProp<ViewStyle>;
}

/** What a reference to a map offers. */
export interface MapHandle {
  /** Within `duration` milliseconds, at once without one. */
  moveCamera(camera: Partial<Camera>, duration?: number): void;
}

export interface MapMarkerProps {
  position: Position;
  /**
   * What stands on the position, touching it with the middle of its lower edge; a pin when there is none. Phones show a still
   * picture of it: a marker whose drawing changes needs a new `key`.
   */
  children?: React.ReactNode;
  onPress?: () => void;
  accessibilityLabel?: string;
  /** The higher one covers the lower. */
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
  /** The way, from its start to its end. */
  points: Position[];
  strokeWidth?: number;
  strokeColor?: string;
}
