import { waitFor } from '@/components/overlay/waitFor';
import { SearchPermission } from '@/components/page/SearchPermission';
import type { PermissionRecord } from '@/components/page/permissions';
import React from 'react';
import type { PoolProject, ProductNeed, ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import { basicFields, type BasicValues, EditedTable, Heading } from '@/components/business/ProjectForm';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { Position } from '@/core/services/geography';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { type Asked, askedUnder, askFor, dialog } from '@/documents/ask';
import { CustomerDialog } from './CustomerDialog';
import { customerColumns, needColumns } from './lineColumns';
import { NeedDialog } from './NeedDialog';
import { basicOf, type DemandValues, type EnteredProject } from './poolProject';
import type { ProjectSide } from './sides';

interface Props extends Asked<EnteredProject> {
  side: ProjectSide;
  /** The project that is changed. */
  project?: PoolProject;
}

interface State {
  customers: ProjectCustomer[];
  products: ProductNeed[];
}

const demandFields: FormField<DemandValues>[] = [
  { type: 'input', title: '需求说明', name: 'otherDemand', required: true, attr: { placeholder: '请输入', numberOfLines: 3 } },
];

/** Enters a project into the pool: its place and leader, its customers, and the products that it needs. */
export class PoolProjectDialog extends React.Component<Props, State> {
  static override contextType = SearchPermission;
  override state: State = { customers: this.props.project?.poolCustomerDTOS ?? [], products: this.props.project?.poolProductDTOS ?? [] };
  private given = this.state;
  private basic: KtDialogPageList<BasicValues> | null = null;
  private demand: KtDialogPageList<DemandValues> | null = null;
  private place: Partial<Position> = { latitude: this.props.project?.latitude, longitude: this.props.project?.longitude };
  /** The address that is searched on the map, and the end of that search. */
  private sought = '';
  private search = Promise.resolve();

  override componentWillUnmount(): void {
    this.sought = '';
  }

  private changeBasic = ({ item: { name }, itemValues }: FormChange<BasicValues>): void => {
    if (name === 'address' || name === 'detailAddress') this.search = this.findPlace(itemValues);
  };

  /** Finds the coordinates of the address. If the map does not know it, they stay as they were. */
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
    void askFor(askedUnder(this.context as PermissionRecord, dialog(CustomerDialog, { data })), (customers) =>
      this.setState({ customers }),
    );
  };

  private editProducts = (): void => {
    const { side } = this.props;
    const { customers, products: data } = this.state;
    if (!customers.length) {
      unit.Toast.show('请先添加客户信息');
      return;
    }
    void askFor(askedUnder(this.context as PermissionRecord, dialog(NeedDialog, { side, data, customers })), (products) =>
      this.setState({ products }),
    );
  };

  private submit = (): void => this.basic?.onSubmit((basic) => void unlessBusy(this, () => this.send(basic)));

  /** Sends the project once the search for its address has ended. */
  private async send(basic: BasicValues): Promise<void> {
    if (!(await waitFor('正在提交中...', () => this.search))) return;
    const { customers, products } = this.state;
    this.props.onSubmit({ basic, demand: this.demand?.values ?? {}, customers, products, place: this.place });
  }

  override render(): React.ReactNode {
    const { project, close } = this.props;
    const { customers, products } = this.state;
    return (
      <KtDialog
        title={project ? '修改' : '新增'}
        holds={customers !== this.given.customers || products !== this.given.products}
        onSubmit={this.submit}
        close={close}
      >
        <Heading title="基本信息" />
        <KtDialogPageList<BasicValues>
          ref={(form) => void (this.basic = form)}
          list={basicFields({ department: '所属部门', staff: '项目经理' })}
          itemValue={project && basicOf(project)}
          onChange={this.changeBasic}
        />
        <EditedTable title="客户信息" columns={customerColumns} lines={customers} onEdit={this.editCustomers} />
        <EditedTable title="商品需求" columns={needColumns} lines={products} onEdit={this.editProducts} />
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
