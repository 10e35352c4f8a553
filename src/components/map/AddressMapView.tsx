import React from 'react';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { regionNames } from '@/core/regions';
import type { Position } from '@/core/services/geography';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { MapMarker, MapView } from '@/platform/Map';
import { pictures } from '../pictures';
import { color, role } from '../theme';

/** A place as the server's records hold it. */
export type KnownPlace = { [Coordinate in keyof Position]?: string | number };

interface Props {
  /** An address, as people write it. */
  keywords?: string;
  /** The code of the region in which the address lies, or the names of all its regions, the largest first. */
  region?: string | string[];
  /** The name of the person or company there. It stands above the marker. */
  name?: string;
  /** The place of the address, if it is known already. */
  place?: KnownPlace;
  /** A press on the map corrects the place. */
  canCorrect?: boolean;
  /** Gets the place that was found. */
  onPlace?: (place: Position) => void;
  style?: StyleProp<ViewStyle>;
}

const zoom = 17;
/** The zoom that shows a whole district. */
const regionZoom = 12;
/** The place that the map shows until the address is found. */
const start: Position = { latitude: 39.9087, longitude: 116.3975 };

const known = ({ latitude, longitude }: KnownPlace = {}): Position | undefined =>
  latitude && longitude ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined;

/** A map of the place at an address, which is marked once it is found. */
export class AddressMapView extends React.Component<Props, { place?: Position }> {
  override state = { place: known(this.props.place) };
  private map = React.createRef<MapView>();
  /** Resolves when the search for the current address is over. */
  search = Promise.resolve();

  override componentDidMount(): void {
    if (!this.state.place) this.search = this.find();
  }

  override componentDidUpdate(previous: Props): void {
    if (previous.keywords !== this.props.keywords) this.search = this.find();
  }

  private async find(): Promise<void> {
    const { keywords, region } = this.props;
    this.setState({ place: undefined });
    if (!keywords) return;
    try {
      const [found] = await mapWebService.placeText(keywords, region);
      // Another address may have been asked for meanwhile, or the user may have marked the place.
      if (this.state.place || keywords !== this.props.keywords) return;
      if (!found) {
        await this.showRegion();
        return;
      }
      const place = toPosition(found.location);
      this.setState({ place }, this.moveThere);
      this.props.onPlace?.(place);
    } catch {
      unit.Toast.show('获取定位信息失败');
    }
  }

  /** Shows the region of an address that was not found, so that the user can look for the place. */
  private async showRegion(): Promise<void> {
    const { region } = this.props;
    const name = typeof region === 'string' ? regionNames(region).join('') : region?.at(-1);
    if (!name) return;
    const [found] = await mapWebService.placeText(name, region);
    if (found && !this.state.place) this.map.current?.moveCamera({ target: toPosition(found.location), zoom: regionZoom }, 100);
  }

  private correct = (place: Position): void => {
    this.setState({ place });
    this.props.onPlace?.(place);
  };

  private moveThere = (): void => {
    const { place } = this.state;
    if (place) this.map.current?.moveCamera({ target: place, zoom }, 100);
  };

  override render(): React.ReactNode {
    const { keywords, name, canCorrect, style } = this.props;
    const { place } = this.state;
    return (
      <MapView
        ref={this.map}
        camera={{ target: place ?? start, zoom }}
        onLoad={this.moveThere}
        onPress={canCorrect ? this.correct : undefined}
        style={[styles.map, style]}
      >
        {place && (
          <MapMarker key={name} position={place} accessibilityLabel={keywords}>
            <View style={styles.marker}>
              {Boolean(name) && (
                <View style={styles.bubble}>
                  <Text numberOfLines={1} style={styles.name}>
                    {name}
                  </Text>
                </View>
              )}
              <Image source={pictures.mapMarker} style={styles.picture} />
            </View>
          </MapMarker>
        )}
      </MapView>
    );
  }
}

const styles = StyleSheet.create({
  map: { height: 240 },
  marker: { alignItems: 'center' },
  bubble: { height: 30, maxWidth: 200, justifyContent: 'center', paddingHorizontal: 10, borderRadius: 5, backgroundColor: role.action },
  name: { fontSize: 14, color: color.white },
  picture: { width: 50, height: 50 },
});
