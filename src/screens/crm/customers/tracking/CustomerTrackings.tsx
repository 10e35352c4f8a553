import React from 'react';
import { StyleSheet, View } from 'react-native';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { TrackedCustomer } from '@/api/records/crm/customers';
import type { DueQuery } from '@/api/records/crm/leads';
import { Icon } from '@/components/base/Icon';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { PhaseView } from '@/components/list/PhaseView';
import { behindWait } from '@/components/overlay/waitFor';
import { DetailView } from '@/components/page/DetailView';
import type { PageProps } from '@/components/page/pageProps';
import { pagePermissions } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { failureText } from '@/core/unit/texts';
import { withMakers } from '@/documents/makers';
import { Trackings } from './CustomerLines';
import { CustomerSteps } from './customerSteps';
import { trackingRecords } from './dueTabs';

/** `path` is the name of the method that loads further pages of the list from which this screen was opened. */
export type TrackingsOpened = NonNullable<ConstructorParameters<typeof CustomerSteps>[0]> & {
  type?: string;
  companyId?: string;
  companyName?: string;
  path?: string;
  searchParams?: DueQuery;
};

interface State {
  item?: TrackedCustomer;
  fault?: string;
}

/** The tracking records of a customer. Arrows lead to the other customers of the list. */
export class CustomerTrackings extends React.Component<PageProps<TrackingsOpened>, State> {
  override state: State = {};
  private opened = this.props.route.params ?? {};
  private rel = pagePermissions(this.opened).perSearchRel;

  private steps = new CustomerSteps(this.opened, this.opened.companyId, (current) => {
    const { path, searchParams } = this.opened;
    const load = crmCustomerVisit[path as 'getCustomerNotTrackPageList'];
    return load(withRel({ current, size: 20, ...searchParams } as DueQuery, this.rel));
  });

  override componentDidMount(): void {
    void this.read(this.opened);
  }

  /** Reads a customer's records. False if that fails: the user is told, and the last customer stays. */
  private async read({ companyId, companyName }: Pick<TrackedCustomer, 'companyId'> & { companyName?: string }): Promise<boolean> {
    try {
      const found = await crmCustomerVisit.getCustomerNotTrackPageListDetails(withRel({ companyId }, this.rel));
      const clueTrackDetailDTOS = await withMakers(found?.clueTrackDetailDTOS ?? []);
      this.setState({ item: { ...found, companyName: found?.companyName ?? companyName, clueTrackDetailDTOS }, fault: undefined });
      return true;
    } catch (reason) {
      tellUnread(reason);
      this.setState({ fault: failureText(reason) });
      return false;
    }
  }

  private refresh = async (): Promise<void> => {
    if (!(await this.read(this.opened))) return;
    this.steps.restart();
    this.forceUpdate();
  };

  private step = (places: 1 | -1): Promise<void> =>
    behindWait('正在加载中...', async () => {
      // If the next page of the list can't be read, the shown customer stays.
      const next = await this.steps.at(places).catch(() => undefined);
      if (!next || !(await this.read(next))) return;
      this.steps.index += places;
      this.forceUpdate();
    });

  private renderArrow(isShown: boolean, label: string, places: 1 | -1): React.ReactNode {
    if (!isShown) return <View />;
    return (
      <Touch accessibilityRole="button" accessibilityLabel={label} onPress={() => void this.step(places)} style={styles.arrow}>
        <Icon name="back" style={[styles.icon, places > 0 && styles.forward]} />
      </Touch>
    );
  }

  override render(): React.ReactNode {
    const { item, fault } = this.state;
    const { hasPrevious, hasNext } = this.steps;
    return (
      <DetailView
        title={trackingRecords}
        onRefresh={this.refresh}
        onBack={() => this.props.navigation.goBack()}
        footer={
          (hasPrevious || hasNext) && (
            <View pointerEvents="box-none" style={styles.arrows}>
              <View pointerEvents="box-none" style={styles.sides}>
                {this.renderArrow(hasPrevious, '上一个客户', -1)}
                {this.renderArrow(hasNext, '下一个客户', 1)}
              </View>
              <SafeBottom />
            </View>
          )
        }
      >
        {item ? (
          <>
            <Trackings doc={item} />
            <View style={styles.room} />
          </>
        ) : (
          <PhaseView phase={fault ? 'error' : 'before'} reason={fault} />
        )}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
  arrows: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  sides: { flexDirection: 'row', justifyContent: 'space-between', padding: 12 },
  arrow: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: role.surface,
    borderWidth: 1,
    borderColor: role.edge,
  },
  icon: { fontSize: 20, color: role.action },
  forward: { transform: [{ rotate: '180deg' }] },
  /** Room to scroll the last record out from under the arrows. */
  room: { height: 72 },
});
