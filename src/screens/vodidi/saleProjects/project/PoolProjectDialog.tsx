import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PoolProject, ProductNeed, ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { role } from '@/components/theme';
import type { Position } from '@/core/services/geography';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { unit } from '@/core/unit';
import { ask, askedUnder, type Asked, dialog } from '@/documents/ask';
import { CustomerDialog } from './CustomerDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { PermissionRecord } from '@/components/page/permissions';
import { SearchPermission } from '@/components/page/SearchPermission';
import { customerColumns, needColumns } from './lineColumns';
import { NeedDialog } from './NeedDialog';
import { type BasicValues, basicValuesOf, type DemandValues, type EnteredProject } from './poolProject';
import type { ProjectSide } from './sides';

interface Props extends Asked<EnteredProject> {
  side: ProjectSide;
  /** The one that is to be changed. */
  project?: PoolProject;
}

interface State {
  customers: ProjectCustomer[];
  products: ProductNeed[];
}

const demandFields: FormField<DemandValues>[] = [
  { type: 'input', title: '需求说明', name: 'otherDemand', required: true, attr: { placeholder: '请输入', numberOfLines: 3 } },
];

/** Above a part of a long dialog. What is entered in a dialog of its own has a pen. */
export const Heading = ({ title, onEdit }: { title: string; onEdit?: () => void }): React.ReactNode => {
  const text = <Text style={styles.title}>{title}</Text>;
  if (!onEdit) return <View style={styles.heading}>{text}</View>;
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`编辑${title}`} onPress={onEdit} style={styles.heading}>
      {text}
      <Icon name="crm-compiler" style={styles.edit} />
    </Touch>
  );
};

/** Enters a project into the pool: where and whose it is, who has to do with it, and what it needs. */
export class PoolProjectDialog extends React.Component<Props, State> {
  static override contextType = SearchPermission;
  override state: State = { customers: this.props.project?.poolCustomerDTOS ?? [], products: this.props.project?.poolProductDTOS ?? [] };
  private basic: KtDialogPageList<BasicValues> | null = null;
  private demand: KtDialogPageList<DemandValues> | null = null;
  private place: Partial<Position> = {
    latitude: this.props.project?.latitude ?? undefined,
    longitude: this.props.project?.longitude ?? undefined,
  };
  /** What is being looked for on the map. */
  private sought = '';

  override componentWillUnmount(): void {
    this.sought = '';
  }

  private get basicFields(): FormField<BasicValues>[] {
    return [
      { type: 'input', title: '项目名称', name: 'projectName', required: true, attr: { placeholder: '请输入', maxLen: 50 } },
      departmentField('所属部门', 'departmentName'),
      staffField('项目经理', 'staffName', { department: 'departmentName' }),
      { type: 'city', title: '项目地址', name: 'address', required: true },
      { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { placeholder: '请输入' } },
    ];
  }

  private changeBasic = ({ item: { name }, itemValues }: FormChange<BasicValues>): void => {
    if (name === 'address' || name === 'detailAddress') void this.findPlace(itemValues);
  };

  /** Where the address lies. One that the map does not know leaves the place as it was. */
  private async findPlace({ address, detailAddress }: BasicValues): Promise<void> {
    const region: string | undefined = address?.value?.at(-1)?.value;
    const keywords: string | undefined = detailAddress?.value;
    if (!region || !keywords) return;
    const sought = region + keywords;
    this.sought = sought;
    try {
      const [found] = await mapWebService.placeText(keywords, region);
      if (found?.location && this.sought === sought) this.place = toPosition(found.location);
    } catch {
      if (this.sought === sought) unit.Toast.show('获取定位信息失败');
    }
  }

  private editCustomers = (): void => {
    const { customers: data } = this.state;
    void ask(askedUnder(this.context as PermissionRecord, dialog(CustomerDialog, { data })), async (customers) => {
      this.setState({ customers });
      return true;
    });
  };

  private editProducts = (): void => {
    const { side } = this.props;
    const { customers, products: data } = this.state;
    if (!customers.length) {
      unit.Toast.show('请先添加客户信息');
      return;
    }
    void ask(askedUnder(this.context as PermissionRecord, dialog(NeedDialog, { side, data, customers })), async (products) => {
      this.setState({ products });
      return true;
    });
  };

  private submit = (): void => {
    const { customers, products } = this.state;
    this.basic?.onSubmit((basic) =>
      this.props.onSubmit({ basic, demand: this.demand?.getValues() ?? {}, customers, products, place: this.place }),
    );
  };

  override render(): React.ReactNode {
    const { project, close } = this.props;
    const { customers, products } = this.state;
    return (
      <KtDialog opened title={project ? '修改' : '新增'} onSubmit={this.submit} close={close}>
        <Heading title="基本信息" />
        <KtDialogPageList<BasicValues>
          ref={(form) => void (this.basic = form)}
          list={this.basicFields}
          itemValue={project && basicValuesOf(project)}
          onChange={this.changeBasic}
        />
        <Heading title="客户信息" onEdit={this.editCustomers} />
        <LinesTable columns={customerColumns} lines={customers} />
        <Heading title="商品需求" onEdit={this.editProducts} />
        <LinesTable columns={needColumns} lines={products} />
        <Heading title="其他需求" />
        <KtDialogPageList<DemandValues>
          ref={(form) => void (this.demand = form)}
          list={demandFields}
          itemValue={project && { otherDemand: project.otherDemand }}
        />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  edit: { fontSize: 20, color: role.action },
});
