import React from 'react';
import type { CrmProject, CrmProjectCustomer, CrmProjectProduct } from '@/api/records/crm/projects';
import { basicFields, type BasicValues, EditedTable, Heading } from '@/components/business/ProjectForm';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { AddressMapView } from '@/components/map/AddressMapView';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { SearchPermission } from '@/components/page/SearchPermission';
import type { Position } from '@/core/services/geography';
import { unlessBusy } from '@/core/unlessBusy';
import { askedUnder, type Asked, askFor, dialog } from '@/documents/ask';
import { customerColumns, ProjectCustomerDialog } from './ProjectCustomerDialog';
import {
  basicOf,
  type DemandValues,
  type EnteredProject,
  placeOf,
  type ProposalValues,
  proposalValuesOf,
  soughtPlace,
} from './projectEntry';
import { ProjectProductDialog } from './ProjectProductDialog';

interface Props extends Asked<EnteredProject> {
  /** The project that is changed. */
  project?: CrmProject;
}

interface State {
  customers: CrmProjectCustomer[];
  products: CrmProjectProduct[];
  /** The address that the map looks for. */
  sought?: ReturnType<typeof soughtPlace>;
}

const productColumns: TableColumn<CrmProjectProduct>[] = [
  { name: '商品名称', key: 'productName' },
  { name: '单位', key: 'unitName', width: 80 },
];

const demandFields: FormField<DemandValues>[] = [
  { type: 'input', title: '客户需求', name: 'demand', attr: { placeholder: '请输入', numberOfLines: 3, maxLen: 500 } },
];

const proposalFields: FormField<ProposalValues>[] = [
  { type: 'input', title: '文件名称', name: 'proposalNameEdit', attr: { placeholder: '请输入', maxLen: 50 } },
  { type: 'upload', title: '上传文件', name: 'upload', attr: { fileType: 'all', num: 1 } },
];

/** Asks for a customer's project: the customer, the place, the people, and the products. */
export class ProjectInitiationDialog extends React.Component<Props, State> {
  static override contextType = SearchPermission;
  override state: State = {
    customers: this.props.project?.projectCustomerList ?? [],
    products: this.props.project?.projectProductList ?? [],
    sought: this.props.project && placeOf(this.props.project),
  };
  private given = this.state;
  private basic: KtDialogPageList<BasicValues> | null = null;
  private demand: KtDialogPageList<DemandValues> | null = null;
  private proposal: KtDialogPageList<ProposalValues> | null = null;
  private map = React.createRef<AddressMapView>();
  /** The position of the address. It stays the same if the map does not know a new address. */
  private place: Partial<Position> = { latitude: this.props.project?.latitude, longitude: this.props.project?.longitude };

  private changeBasic = ({ item: { name }, itemValues }: FormChange<BasicValues>): void => {
    if (name === 'address' || name === 'detailAddress') this.setState({ sought: soughtPlace(itemValues) });
  };

  private editCustomers = (): void => {
    const { customers: data } = this.state;
    void askFor(askedUnder(this.context as PermissionRecord, dialog(ProjectCustomerDialog, { data })), (customers) =>
      this.setState({ customers }),
    );
  };

  private editProducts = (): void => {
    const { products: data } = this.state;
    void askFor(askedUnder(this.context as PermissionRecord, dialog(ProjectProductDialog, { data })), (products) =>
      this.setState({ products }),
    );
  };

  private submit = (): void => this.basic?.onSubmit((basic) => void unlessBusy(this, () => this.send(basic)));

  /** Sends the project, after the map has looked for an address that was just typed. */
  private async send(basic: BasicValues): Promise<void> {
    if (!(await waitFor('正在提交中...', async () => this.map.current?.search))) return;
    const { customers, products } = this.state;
    const [demand, proposal] = [this.demand?.values ?? {}, this.proposal?.values ?? {}];
    this.props.onSubmit({ basic, demand, proposal, customers, products, place: this.place });
  }

  override render(): React.ReactNode {
    const { project, close } = this.props;
    const { customers, products, sought } = this.state;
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
          list={basicFields({ department: '负责部门', staff: '负责人', maxLen: 100 })}
          itemValue={project && basicOf(project)}
          onChange={this.changeBasic}
        />
        {/* The map stands here even without an address. If it appeared later, it would push the rows below away from the user's finger. */}
        <AddressMapView ref={this.map} {...sought} place={this.place} onPlace={(place) => void (this.place = place)} />
        <EditedTable title="客户信息" columns={customerColumns} lines={customers} onEdit={this.editCustomers} />
        <EditedTable title="商品信息" columns={productColumns} lines={products} onEdit={this.editProducts} />
        <KtDialogPageList<DemandValues>
          ref={(form) => void (this.demand = form)}
          list={demandFields}
          itemValue={project && { demand: project.demand }}
        />
        <Heading title="上传立项书" />
        <KtDialogPageList<ProposalValues>
          ref={(form) => void (this.proposal = form)}
          list={proposalFields}
          itemValue={project && proposalValuesOf(project)}
        />
      </KtDialog>
    );
  }
}
