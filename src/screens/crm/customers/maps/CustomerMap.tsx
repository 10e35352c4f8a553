import React from 'react';
import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native';
import type { Call } from '@/api/endpoint';
import type { PlacedCustomer } from '@/api/records/crm/customerRecords';
import { Header, HeaderIcon } from '@/components/base/Header';
import { SearchBar } from '@/components/base/SearchBar';
import { SafeBottom } from '@/components/base/SafeBottom';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { MarkerLocation } from '@/components/extras/MarkerLocation';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { MapClusters } from '@/components/map/MapClusters';
import { MarkerCompany } from '@/components/map/MarkerCompany';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { behindWait, waitToOpen } from '@/components/overlay/waitFor';
import type { PageProps } from '@/components/page/pageProps';
import { pagePermissions } from '@/components/page/granted';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { Select } from '@/components/picker/Select';
import { showPicker } from '@/components/picker/showPicker';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import { onReturn } from '@/core/outdated';
import { Layer } from '@/core/overlay/Layer';
import type { Position } from '@/core/services/geography';
import { locateNow, locationServices } from '@/core/services/locationServices';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { mapApps, openApp } from '@/core/services/openApp';
import { unit } from '@/core/unit';
import { MapCircle, MapMarker, MapView } from '@/platform/Map';
import type { Camera } from '@/platform/mapProps';
import { below, type CustomerPlace, type GivenPlace, measured, type NearbyCustomer, placeGiven, placesOf, readableZoom } from './nearby';

/** The settings in which the maps of customers differ. */
export interface MapKind {
  customers: (around: { centre: Position; radius: number; customerName?: string }) => Call<PlacedCustomer[] | undefined>;
  /** Customers within this distance are counted together while the map shows a whole region. */
  clusterRadius?: number;
  /** From this zoom on, the map has room for names. */
  maxZoom: number;
  /** A press on a customer offers the way there. Otherwise, a press only lists several customers at the same place. */
  hasGuidance?: boolean;
  /** The screen that shows the same customers as a list. */
  listRoute?: string;
}

interface Props extends PageProps<GivenPlace> {
  kind: MapKind;
}

interface State {
  /** The centre of the search. */
  centre?: Position;
  myCenter?: Position;
  /** The chosen address. */
  address?: Choice;
  zoom: number;
  /** Undefined until the server has answered. */
  customers?: NearbyCustomer[];
  places: CustomerPlace[];
  /** The place that was pressed, whose bubble is open. */
  open?: string;
  loading: boolean;
  /** The last request has failed: the map shows earlier customers, or none. */
  hasFailed?: boolean;
}

/** The radius of the search, in metres. */
const radius = 5000;
/** At this zoom, the whole circle can be seen. */
const initialZoom = 12;
/** Below this zoom, customers are only counted. */
const markerZoom = 12;
/** The centre if the user's position is unknown. */
const defaultCenter: Position = { latitude: 39.90923, longitude: 116.397428 };
const userSize = 36;
/** The height of a customer's sign. The bubble stands above it, so that another press on the sign closes the bubble. */
const signHeight = 60;
/** How often the position is asked for before the user has to choose an address. */
const tries = 2;

/** Customers around the user or around an address. */
export class CustomerMap extends React.Component<Props, State> {
  override state: State = { zoom: initialZoom, places: [], loading: false };
  private map = React.createRef<MapView>();
  private customerName = '';
  private newest = 0;
  private hasLeft = false;
  /** The map application that was chosen last. */
  private app?: string;

  private get perSearchRel(): PermissionRecord {
    return pagePermissions(this.props.route.params ?? {}).perSearchRel;
  }

  /** Whoever comes back after a while may be elsewhere. They can use the map while their position is looked for. */
  private endReturn = onReturn(() => {
    if (!this.props.navigation.isFocused()) return;
    this.setState({ loading: true });
    if (this.state.address) this.search();
    else void this.initPage(() => this.getOnceLocation());
  });

  override componentDidMount(): void {
    void this.initPage();
  }

  override componentWillUnmount(): void {
    this.newest += 1;
    this.hasLeft = true;
    this.endReturn();
    locationServices.location.stopLocation();
  }

  private async initPage(locate = () => behindWait('正在加载中...', () => this.getOnceLocation())): Promise<void> {
    const given = placeGiven(this.props.route.params ?? {});
    if (given) return this.lookAround(given);
    // oxlint-disable-next-line local/unknown-is-not-none -- the user is told, and can choose an address.
    const myCenter = await locate().catch((reason: unknown) => {
      if (!this.hasLeft) unit.Toast.show(`${String(reason)}，也可以选择地址`);
    });
    if (this.hasLeft || this.state.address) return;
    if (myCenter) this.setState({ myCenter });
    if (this.props.kind.hasGuidance) locationServices.location.getLocation({}, this.follow);
    await this.lookAround(myCenter ?? this.state.centre ?? defaultCenter);
  }

  private async getOnceLocation(left = tries): Promise<Position> {
    try {
      const { latitude, longitude } = await locateNow();
      return { latitude, longitude };
    } catch (reason) {
      if (left <= 1) throw reason;
      return this.getOnceLocation(left - 1);
    }
  }

  /** The user's sign moves with the user. The map stays where the user has moved it. */
  private follow = ({ latitude, longitude }: Partial<Position>): void => {
    if (latitude && longitude) this.setState({ myCenter: { latitude, longitude } });
  };

  private lookAround(centre: Position): Promise<void> {
    this.setState({ centre });
    this.moveTo(centre, this.state.zoom);
    return this.getList(centre);
  }

  private moveTo(target: Position, zoom: number): void {
    this.map.current?.moveCamera({ target, zoom }, 100);
  }

  private async getList(centre: Position): Promise<void> {
    const request = ++this.newest;
    const { customerName } = this;
    this.setState({ loading: true, hasFailed: false });
    try {
      const { method, body } = this.props.kind.customers({ centre, radius, ...(customerName && { customerName }) });
      const found = await method(withRel(body, this.perSearchRel));
      if (request !== this.newest) return;
      const customers = measured(found ?? [], centre);
      const places = placesOf(customers);
      const zoom = readableZoom(places, radius, initialZoom);
      this.setState({ customers, places, open: undefined, zoom });
      this.moveTo(centre, zoom);
    } catch (message) {
      if (request !== this.newest) return;
      // The earlier customers stay on the map.
      unit.Toast.show(message);
      this.setState({ hasFailed: true });
    }
    if (request === this.newest) this.setState({ loading: false });
  }

  private updateMap = ({ zoom }: Camera): void => {
    if (zoom !== this.state.zoom) this.setState({ zoom });
  };

  // Searching by address and by name

  private getAddressList: ChoiceLoader = async ({ keywords }) => {
    const found = await mapWebService.placeAround(this.state.centre ?? defaultCenter, { keywords: String(keywords ?? '') });
    return found.map(({ name, address, location }) => ({ label: [name, address].filter(Boolean).join(' '), value: location }));
  };

  private showSelect = (): void => {
    const layer = Layer.show(() => (
      <Select
        title="选择地址"
        autoFocus
        searchName="keywords"
        list={this.getAddressList}
        emptyText="请输入地址查找"
        defaultValue={this.state.address?.value}
        onPress={(address: Choice) => {
          this.setState({ address });
          void this.lookAround(toPosition(address.value));
        }}
        onOK={() => layer.close()}
        onClose={() => layer.close()}
      />
    ));
  };

  /** Searches around the chosen address again, wherever the map was moved since. */
  private search = (): void => {
    const { address } = this.state;
    if (address) void this.lookAround(toPosition(address.value));
  };

  private searchName = (name: string): void => {
    this.customerName = name.trim();
    void this.getList(this.state.centre ?? defaultCenter);
  };

  // The way to a customer

  private guide = ({ latitude, longitude }: CustomerPlace): void =>
    showPicker({
      items: mapApps,
      value: this.app,
      placeholder: '选择地图',
      onSubmit: ({ value }) => {
        this.app = value;
        const go = async (): Promise<void> => {
          const myCenter = this.state.myCenter ?? (await waitToOpen('正在加载中...', () => this.getOnceLocation()));
          await openApp(value, { latitude, longitude, myCenter });
        };
        go().catch(unit.Toast.show);
      },
    });

  private press = (place: CustomerPlace): void => {
    const isOpen = this.state.open === place.location;
    this.setState({ open: isOpen ? undefined : place.location });
    // The bubble is wide. At the edge of the map, half of it would be hidden.
    if (!isOpen) this.moveTo(place, this.state.zoom);
  };

  // Drawing

  private renderPlace(place: CustomerPlace): React.ReactNode {
    const { maxZoom, hasGuidance } = this.props.kind;
    const { zoom } = this.state;
    const { location, children } = place;
    const isOpen = this.state.open === location;
    const names = children.map(({ shortname }) => shortname).join('、');
    return (
      <React.Fragment key={location}>
        <MapMarker
          key={`${location} ${isOpen} ${zoom >= maxZoom}`}
          position={place}
          accessibilityLabel={names}
          zIndex={isOpen ? 2 : 1}
          onPress={hasGuidance || children.length > 1 ? () => this.press(place) : undefined}
        >
          <MarkerCompany item={{ children, zoom, showInfo: isOpen && !hasGuidance }} maxZoom={maxZoom} />
        </MapMarker>
        {isOpen && hasGuidance && (
          <MapMarker
            position={below(place, -signHeight, zoom)}
            accessibilityLabel={`去${names}`}
            zIndex={3}
            onPress={() => this.guide(place)}
          >
            <MarkerLocation markerItem={place} />
          </MapMarker>
        )}
      </React.Fragment>
    );
  }

  private renderMarkers(): React.ReactNode {
    const { zoom, customers = [], places } = this.state;
    if (zoom < markerZoom) return <MapClusters places={customers} zoom={zoom} radius={this.props.kind.clusterRadius} />;
    return places.map((place) => this.renderPlace(place));
  }

  private renderHeader(): React.ReactNode {
    const { navigation, route, kind } = this.props;
    const { address } = this.state;
    const { authorityId, pointList } = route.params ?? {};
    return (
      <Header
        onBack={() => navigation.goBack()}
        center={
          <Touch accessibilityRole="button" accessibilityLabel="请输入地址" onPress={this.showSelect} style={styles.address}>
            <Text numberOfLines={1} style={[styles.addressText, !address && styles.hint]}>
              {address?.label ?? '请输入地址'}
            </Text>
          </Touch>
        }
        right={
          <>
            {address && <TextButton title="搜索" onPress={this.search} style={styles.search} />}
            {kind.listRoute && (
              <HeaderIcon name="menu" label="客户列表" onPress={() => navigation.navigate(kind.listRoute!, { authorityId, pointList })} />
            )}
          </>
        }
      />
    );
  }

  override render(): React.ReactNode {
    const { centre = defaultCenter, myCenter, loading, customers, hasFailed } = this.state;
    return (
      <View style={styles.page}>
        {this.renderHeader()}
        <SearchBar placeholder="客户名称" onSearch={this.searchName} style={styles.names} />
        <View style={styles.page}>
          <MapView ref={this.map} camera={{ target: centre, zoom: initialZoom }} onCameraIdle={this.updateMap} style={styles.page}>
            {this.state.centre && (
              <MapCircle center={centre} radius={radius} strokeWidth={1} strokeColor={role.action} fillColor={role.area} />
            )}
            {this.renderMarkers()}
            {myCenter && (
              <MapMarker position={below(myCenter, userSize / 2, this.state.zoom)} accessibilityLabel="我的位置">
                <Image source={pictures.mapMarkerUser} style={styles.user} />
              </MapMarker>
            )}
          </MapView>
          {loading && (
            <View pointerEvents="none" style={styles.notice}>
              <ActivityIndicator accessibilityLabel="正在加载" color={role.action} />
            </View>
          )}
          {hasFailed && (
            <View style={styles.notice}>
              <KtListFooterView data={[centre]} onRetry={() => void this.getList(centre)} />
            </View>
          )}
          {!loading && !hasFailed && customers?.length === 0 && (
            <View pointerEvents="none" style={styles.notice}>
              <Text style={styles.none}>此范围内没有客户</Text>
            </View>
          )}
        </View>
        <SafeBottom />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  address: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 12, borderRadius: 6, backgroundColor: role.surface },
  addressText: { fontSize: 16, color: role.ink },
  hint: { color: role.quiet },
  search: { color: color.white },
  names: { paddingVertical: 4, backgroundColor: role.page },
  user: { width: userSize, height: userSize, resizeMode: 'contain' },
  notice: { position: 'absolute', top: 12, alignSelf: 'center', padding: 8, borderRadius: 20, backgroundColor: role.surface },
  none: { paddingHorizontal: 8, fontSize: 14, lineHeight: 20, color: role.ink },
});
