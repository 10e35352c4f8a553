import React from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { LoadingView } from '@/components/base/LoadingView';
import { Touch } from '@/components/base/Touch';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import { Layer } from '@/core/overlay/Layer';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import { type Position, project } from '@/core/services/geography';
import { MapLine, MapMarker, MapView } from '@/platform/Map';
import type { Camera } from '@/platform/mapProps';

interface Props {
  title?: string;
  /** The plan whose goods travel. */
  row: { storageOutPlanId?: string; receiverLatitude?: number | string; receiverLongitude?: number | string };
  rel: PermissionRecord;
  /** Closes the layer in which the map is shown. */
  onClose?: () => void;
}

/** The map's side on a small phone. */
const size = 260;

/** The camera that shows all places at once. */
export function cameraOver(places: Position[]): Camera {
  const points = places.map((place) => project(place, 0));
  const spread = (values: number[]): number => Math.max(...values) - Math.min(...values);
  const widest = Math.max(spread(points.map(({ x }) => x)), spread(points.map(({ y }) => y)));
  const middle = (values: number[]): number => (Math.max(...values) + Math.min(...values)) / 2;
  return {
    target: { latitude: middle(places.map(({ latitude }) => latitude)), longitude: middle(places.map(({ longitude }) => longitude)) },
    zoom: Math.max(3, Math.min(16, Math.floor(Math.log2(size / widest)))),
  };
}

interface State {
  track?: Position[];
  /** Why the vehicle's way could not be read. */
  failure?: string;
}

/** "查看地图": where the vehicle of a plan has been, and where it is going. Shown with `Layer.show`. */
export class VehicleTrackModal extends React.Component<Props, State> {
  override state: State = {};

  override componentDidMount(): void {
    this.load();
  }

  private load = (): void => {
    const { row, rel } = this.props;
    this.setState({ failure: undefined });
    vodidiStorage.getVehicleTrack(withRel({ storageOutPlanId: row.storageOutPlanId }, rel)).then(
      (track) => this.setState({ track: track ?? [] }),
      (message: unknown) => this.setState({ failure: String(message) }),
    );
  };

  private renderMap(track: Position[]): React.ReactNode {
    const { receiverLatitude, receiverLongitude } = this.props.row;
    const receiver = receiverLatitude && receiverLongitude && { latitude: Number(receiverLatitude), longitude: Number(receiverLongitude) };
    const vehicle = track.at(-1);
    if (!receiver && !vehicle) return <KtListEmptyView desc="暂无车辆位置" />;
    return (
      <MapView camera={cameraOver(receiver ? [...track, receiver] : track)} style={styles.map}>
        {track.length > 1 && <MapLine points={track} strokeWidth={5} strokeColor={role.action} />}
        {receiver && (
          <MapMarker position={receiver} accessibilityLabel="收货地址">
            <Image source={pictures.mapMarker} style={styles.marker} />
          </MapMarker>
        )}
        {vehicle && (
          <MapMarker position={vehicle} accessibilityLabel="车辆位置" zIndex={2}>
            <View style={styles.vehicle}>
              <Icon name="logistics" style={styles.icon} />
            </View>
          </MapMarker>
        )}
      </MapView>
    );
  }

  override render(): React.ReactNode {
    const { title = '查看地图', onClose = () => Layer.close() } = this.props;
    const { track, failure } = this.state;
    return (
      <View style={styles.page}>
        <Header title={title} onBack={onClose} />
        {track && this.renderMap(track)}
        {failure && (
          <Touch accessibilityRole="button" onPress={this.load} style={styles.map}>
            <KtListFailedView desc="加载失败，点击重试" reason={failure} />
          </Touch>
        )}
        {!track && !failure && <LoadingView />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  map: { flex: 1 },
  marker: { width: 32, height: 32 },
  vehicle: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center', backgroundColor: role.action },
  icon: { fontSize: 20, color: color.white },
});
