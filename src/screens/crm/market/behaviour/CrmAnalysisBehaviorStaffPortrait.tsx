import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCustomer } from '@/api/crmCustomer';
import { pagedAs } from '@/api/endpoint';
import type { StaffPortrait } from '@/api/records/crm/behaviour';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { PhaseView } from '@/components/list/PhaseView';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { withRel } from '@/components/page/permissions';
import { Select } from '@/components/picker/Select';
import { role } from '@/components/theme';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';

interface State {
  portrait: StaffPortrait;
  /** The customers that the selector has shown last. The user steps from one to the next. */
  listed: Choice[];
}

/** The customer before or after the shown one. After the last customer, the first one follows. */
export function neighbour(listed: Choice[], { companyId }: StaffPortrait, step: 1 | -1): Choice | undefined {
  const place = companyId === undefined ? -1 : listed.findIndex(({ value }) => isSame(value, companyId));
  return place < 0 ? undefined : listed[(place + step + listed.length) % listed.length];
}

const Person = ({
  staffName,
  businessRoleType,
  departName,
}: NonNullable<StaffPortrait['customerStaffRoleDTOS']>[number]): React.ReactNode => (
  <View style={styles.card}>
    <UserAvatar title={staffName} width={56} />
    <Text numberOfLines={1} style={styles.name}>
      {staffName || '-'}
    </Text>
    <Text numberOfLines={1} style={styles.role}>
      {businessRoleType || '-'}
    </Text>
    <Text numberOfLines={1} style={styles.department}>{`${departName || '-'}  ${staffName || '-'}`}</Text>
  </View>
);

/** The people at a customer, and what they do. */
export class CrmAnalysisBehaviorStaffPortrait extends BasePage<object, State> {
  override state: State = { portrait: {}, listed: [] };
  private asked?: { customerId: string; customerName: string };
  private selector?: LayerHandle;

  override componentWillUnmount(): void {
    this.asked = undefined;
    this.selector?.close();
  }

  private customers: ChoiceLoader = pagedAs(crmCustomer.getCustomerList, async (params) => {
    const load = choices(crmCustomer.getCustomerList, 'companyName', 'companyId');
    const answer = await load(params);
    this.setState({ listed: readPage<Choice>(answer).rows });
    return answer;
  });

  private choose = (): void => {
    this.selector?.close();
    const close = (): void => selector.close();
    const selector = Layer.show(() => (
      <Select
        title="请选择客户"
        list={this.customers}
        params={withRel({}, this.perSearchRel)}
        searchName="companyName"
        pageSize={2000}
        defaultValue={this.state.portrait.companyId}
        onPress={this.show}
        onOK={close}
        onClose={close}
      />
    ));
    this.selector = selector;
  };

  private show = ({ label = '', value }: Choice): void => {
    this.asked = { customerId: value, customerName: label };
    void waitFor('数据加载中...', this.load);
  };

  private load = async (): Promise<void> => {
    const { asked } = this;
    if (!asked) return;
    const portrait = await crmCustomer.getCustomerStaffPortrait(withRel({ currentPage: 1, pageSize: 20, ...asked }, this.perSearchRel));
    // The user has chosen another customer since.
    if (asked === this.asked) this.setState({ portrait: portrait ?? {} });
  };

  private renderStep(title: string, step: 1 | -1): React.ReactNode {
    const next = neighbour(this.state.listed, this.state.portrait, step);
    return <TextButton title={title} disabled={!next} onPress={() => next && this.show(next)} />;
  }

  override renderContent(): React.ReactNode {
    const { companyName, customerStaffRoleDTOS } = this.state.portrait;
    return (
      <DetailView
        title="客户员工角色画像"
        onRefresh={() => this.load().catch(unit.Toast.show)}
        onBack={() => this.props.navigation.goBack()}
      >
        <View style={styles.bar}>
          {this.renderStep('上一个', -1)}
          <Touch accessibilityRole="button" accessibilityLabel="选择客户" onPress={this.choose} style={styles.customer}>
            <Text numberOfLines={1} style={[styles.name, styles.chosen]}>
              {companyName || '请选择'}
            </Text>
          </Touch>
          {this.renderStep('下一个', 1)}
        </View>
        <View style={styles.cards}>
          {customerStaffRoleDTOS?.map((person, index) => (
            <Person key={index} {...person} />
          ))}
        </View>
        {companyName && !customerStaffRoleDTOS?.length && <PhaseView isSmall phase="after" />}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: role.surface },
  customer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  chosen: { color: role.action },
  cards: { flexDirection: 'row', flexWrap: 'wrap', padding: 4 },
  card: {
    flexBasis: '46%',
    flexGrow: 1,
    maxWidth: '50%',
    alignItems: 'center',
    gap: 4,
    margin: 4,
    padding: 12,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  role: { fontSize: 14, lineHeight: 20, color: role.ink },
  department: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
