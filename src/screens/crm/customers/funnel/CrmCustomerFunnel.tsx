import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCompany } from '@/api/crmCompany';
import type { FunnelLayer } from '@/api/records/crm/lifeCycle';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { user } from '@/core/user';
import { failureText } from '@/core/unit/texts';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { ringColours } from '../kit/RingChart';
import { FunnelChart } from './FunnelChart';

interface State {
  layers?: FunnelLayer[];
  phase: ListPhase;
  fault?: string;
}

/** The layers from the top to the bottom, each with the screen that lists its customers. Lost customers have no list. */
const rows: { layer: FunnelLayer['layer']; name: string; route?: string; tabIndex?: string }[] = [
  { layer: 'CLUE', name: '线索客户', route: 'CrmCustomerClueInfo' },
  { layer: 'SEED', name: '种子客户', route: 'CrmCustomerLifeCycle', tabIndex: 'SEED_CUSTOMER' },
  { layer: 'TARGET', name: '目标客户', route: 'CrmCustomerLifeCycle', tabIndex: 'TARGET_CUSTOMER' },
  { layer: 'COOPERATION', name: '合作客户', route: 'CrmCommonCustomerList', tabIndex: 'HAS_COOPERATION' },
  { layer: 'LOST', name: '流失客户' },
];

/** How many customers are at each stage, from a lead to an order, and how many were lost. */
export class CrmCustomerFunnel extends BasePage<object, State> {
  override state: State = { phase: 'before' };
  private readAt = documentsVersion();

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    this.readAt = documentsVersion();
    try {
      const layers = (await crmCompany.getCustomerFunnel(withRel({}, this.perSearchRel))) ?? [];
      this.setState({ layers, phase: 'after', fault: undefined });
    } catch (message) {
      tellUnread(message);
      this.setState({ phase: 'error', fault: failureText(message) });
    }
  };

  private renderRow = ({ layer, name, route, tabIndex }: (typeof rows)[number], index: number): React.ReactNode => {
    const { num } = this.state.layers?.find((each) => each.layer === layer) ?? {};
    const authority = route ? user.getPointRelPath(route) : {};
    const canOpen = route !== undefined && (user.isMainAccount() || authority.authorityId !== undefined);
    return (
      <ListItem
        key={layer}
        accessibilityLabel={`查看${name}`}
        onPress={canOpen ? () => this.openRoute(route, { ...authority, tabIndex }) : undefined}
        left={<View style={[styles.dot, { backgroundColor: ringColours[index] }]} />}
        center={<Text style={styles.name}>{name}</Text>}
        right={
          <>
            <Text style={styles.number}>{`${num ?? '--'}家`}</Text>
            <Icon name="back" style={[styles.forward, !canOpen && styles.none]} />
          </>
        }
      />
    );
  };

  override renderContent(): React.ReactNode {
    const { layers, phase, fault } = this.state;
    return (
      <>
        <DetailView title="客户漏斗" onRefresh={this.load} onBack={() => this.props.navigation.goBack()}>
          <View style={styles.chart}>
            <FunnelChart />
          </View>
          {layers ? <View style={styles.rows}>{rows.map(this.renderRow)}</View> : <PhaseView phase={phase} reason={fault} />}
        </DetailView>
        <ReadAgain readAt={() => this.readAt} onOutdated={() => void this.load()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  chart: { backgroundColor: role.surface },
  rows: { marginTop: 8 },
  dot: { width: 12, height: 12, borderRadius: 6, marginRight: 12 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  number: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  forward: { marginLeft: 8, fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  none: { opacity: 0 },
});
