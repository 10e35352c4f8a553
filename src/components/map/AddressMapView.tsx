import React from 'react';
import { Image, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import type { Position } from '@/core/services/geography';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { MapMarker, MapView } from '@/platform/Map';
import { pictures } from '../pictures';

interface Props {
  /** An address, as people write it. */
  keywords?: string;
  /** Names of the regions in which it lies. */
  region?: string[];
  /** Where the address is known to lie already. */
  place?: Partial<Position>;
  /** Told of the place that was found. */
  onPlace?: (place: Position) => void;
  style?: StyleProp<ViewStyle>;
}

const zoom = 17;
/** Shown until the address is found. */
const start: Position = { latitude: 39.9087, longitude: 116.3975 };

const known = ({ latitude, longitude }: Partial<Position> = {}): Partial<Position> =>
  latitude && longitude ? { latitude: Number(latitude), longitude: Number(longitude) } : {};

/** A map of the place at an address. */
export class AddressMapView extends React.Component<Props, { target: Position }> {
  override state = { target: { ...start, ...known(this.props.place) } };
  private map = React.createRef<MapView>();

  override componentDidMount(): void {
    if (!known(this.props.place).latitude) void this.find();
  }

  override componentDidUpdate(previous: Props): void {
    if (previous.keywords !== this.props.keywords) void this.find();
  }

  private async find(): Promise<void> {
    const { keywords, region } = this.props;
    if (!keywords) return;
    try {
      const [place] = await mapWebService.placeText(keywords, region);
      // Another address may have been asked for meanwhile.
      if (!place || keywords !== this.props.keywords) return;
      const target = toPosition(place.location);
      this.setState({ target }, this.moveThere);
      this.props.onPlace?.(target);
    } catch {
      unit.Toast.show('获取定位信息失败');
    }
  }

  private moveThere = (): void => this.map.current?.moveCamera({ target: this.state.target, zoom }, 100);

  override render(): React.ReactNode {
    const { target } = this.state;
    return (
      <MapView ref={this.map} camera={{ target, zoom }} onLoad={this.moveThere} style={[styles.map, this.props.style]}>
        <MapMarker position={target} accessibilityLabel={this.props.keywords}>
          <Image source={pictures.mapMarker} style={styles.marker} />
        </MapMarker>
      </MapView>
    );
  }
}

const styles = StyleSheet.create({
  map: { flex: 0, height: 240 },
  marker: { width: 32, height: 32 },
});
