import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Header, HeaderIcon } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { KtUserCard } from '@/components/card/KtUserCard';
import { choiceField, choices } from '@/components/form/lookup';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { type DepartmentRow, departmentsIn } from './ownDepartments';

/** The departments that were opened so far. `local`: only the people who belong directly to the last one are shown. */
type Opened = PageProps<{ departList?: DepartmentRow[]; local?: DepartmentRow['type'] }>;

/** The people of the user's own departments. A press on a department opens the same screen again. */
export default class VodidiUserStaffList extends ListPage<StaffRecord, Opened, { departments: DepartmentRow[] }> {
  override state: { departments: DepartmentRow[] } = { departments: [] };
  private trail = this.props.route.params?.departList ?? [];
  private scope = (): { submit: 0 | 1; departmentId?: string } =>
    this.trail.length ? { submit: 0, departmentId: this.trail.at(-1)!.departmentId } : { submit: 1 };

  override list = this.createList({ load: vodidiHuman.getMyStaffInfoList, params: this.scope });
  override searchList = [
    choiceField('员工姓名', 'staffName', 'staffName', choices(vodidiHuman.getMyStaffInfoList, staffLabel, 'staffId', this.scope), {
      placeholder: '请选择',
    }),
  ];
  override searchNames = { staffName: 'staffId' };

  override componentDidMount(): void {
    super.componentDidMount();
    void this.readDepartments();
  }

  /** Reads the departments. If that fails, the people are shown without them. */
  private readDepartments = async (): Promise<void> => {
    if (this.props.route.params?.local) return;
    try {
      this.setState({ departments: await departmentsIn(this.trail.at(-1)?.departmentId) });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private pull = (): void => {
    this.onRefresh();
    void this.readDepartments();
  };

  private open = (department: DepartmentRow): void => {
    const { navigation, route } = this.props;
    if (!Number(department.count)) unit.Toast.show('当前部门下没有员工');
    else navigation.push(route.name, { departList: [...this.trail, department], local: department.type });
  };

  private renderDepartment = (department: DepartmentRow, index: number): React.ReactNode => (
    <ListItem
      key={index}
      onPress={() => this.open(department)}
      center={
        <Text style={styles.department}>
          {department.departmentName}
          {department.type && '直属'} ({department.count ?? 0})
        </Text>
      }
      right={<Icon name="back" style={styles.forward} />}
      style={styles.row}
    />
  );

  override renderItem({ item }: { item: StaffRecord }): React.ReactElement {
    const { picture, phone, ...person } = item;
    return <KtUserCard user={{ ...person, avatar: picture, tel: phone }} avatar={{ width: 45, height: 45 }} style={styles.person} />;
  }

  override headerTotal(total: number): string {
    return this.trail.length ? '' : `当前共有${total}个员工信息`;
  }

  override listProps(): KtDataListProps<StaffRecord> {
    const { departments } = this.state;
    const trail = this.trail.map(({ departmentName }) => departmentName).join(' > ');
    return {
      ...super.listProps(),
      onRefresh: this.pull,
      HeaderComponent: trail !== '' && <Text style={styles.trail}>{trail}</Text>,
      ListHeaderComponent: <View style={departments.length > 0 && styles.departments}>{departments.map(this.renderDepartment)}</View>,
    };
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header
          title="我的员工"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        />
        {super.renderContent()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  trail: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, lineHeight: 20, color: role.ink, backgroundColor: role.surface },
  departments: { marginTop: 4, marginBottom: 8 },
  row: { minHeight: 48, paddingVertical: 8 },
  department: { fontSize: 16, lineHeight: 22, color: role.ink },
  forward: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  person: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
});
