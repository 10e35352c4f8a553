import React from 'react';
import type { BarcodeJob, DefinedProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiSale } from '@/api/vodidiSale';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesTable } from '@/components/form/LinesTable';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { settleLine } from '@/components/form/settleLine';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import { shownQuantity } from '@/vocabulary/quantities';
import {
  effects,
  type Entry,
  entryRows,
  productFault,
  type Row,
  type Source,
  sourceRows,
  toDefinition,
  toProduct,
  toSource,
} from './definedProducts';

interface Props extends Asked<ProductDefinition> {
  title: '新增' | '修改';
  given?: ProductDefinition;
  /** The barcode jobs of the definition's customer. */
  jobs: BarcodeJob[];
  rel: PermissionRecord;
}

interface State {
  source: Source;
  jobs: BarcodeJob[];
  products: DefinedProduct[];
  /** The rows that can be changed. */
  open: readonly Row[];
  unitName: string;
}

const codeTypes = ['产品码', '包装码', '周转箱码'].map((name) => ({ label: name, value: name }));
const noUnit = '单位';

const titles: Record<Row, string> = {
  customerName: '客户',
  orderNo: '订单号',
  orderNumber: '制令单号',
  productInformation: '产品信息',
  quantity: '数量',
  codeType: '码类型',
};

const columns: TableColumn<DefinedProduct>[] = [
  { name: '产品名称', key: 'productName', align: 'left' },
  { name: '数量', width: 80, render: ({ row }) => shownQuantity(row.quantity, row.unitName) },
  { name: '码类型', width: 72, key: 'unitBarcodeName' },
];

const distinct = (values: (string | undefined)[]): Choice[] =>
  [...new Set(values)].flatMap((value) => (value ? [{ label: value, value }] : []));

/** Says which products of an order are not to its standard, and how their codes are made. */
export class DefinitionDialog extends React.Component<Props, State> {
  override state: State = {
    source: this.props.given ? toSource(this.props.given) : {},
    jobs: this.props.jobs,
    products: this.props.given?.items ?? [],
    open: this.props.given ? entryRows : ['customerName'],
    unitName: noUnit,
  };
  private sourceForm: KtDialogPageList<Source> | null = null;
  private entryForm: KtDialogPageList<Entry> | null = null;

  /** The title of the row that has to be chosen first, or false. */
  private waitsFor(name: Row): string | false {
    const before = ([...sourceRows, ...entryRows] as const).find((row) => effects[row]?.opens.includes(name));
    return !this.state.open.includes(name) && before !== undefined && titles[before];
  }

  private select<Values>(name: keyof Values & Row, attr: FormField['attr']): FormField<Values> {
    const title = titles[name];
    const isFixed = this.state.products.length > 0 && (sourceRows as readonly Row[]).includes(name);
    const disabled = isFixed || !this.state.open.includes(name);
    return {
      type: 'select',
      title,
      name,
      required: true,
      disabled,
      waitsFor: this.waitsFor(name),
      attr: { placeholder: `请选择${title}`, ...attr },
    };
  }

  private get sourceFields(): FormField<Source>[] {
    const { source, jobs } = this.state;
    const customers = choices(vodidiSale.getAuthSupplierNew, partnerName, 'companyId', { resourceType: 'NOT_AGENT' });
    const ofOrder = jobs.filter(({ orderNo }) => orderNo === source.orderNo?.value);
    return [
      { ...this.select<Source>('customerName', { searchName: 'shortname', list: customers }), follow: this.readJobs },
      this.select('orderNo', { list: distinct(jobs.map(({ orderNo }) => orderNo)) }),
      this.select('orderNumber', { list: ofOrder.map((job) => ({ ...job, label: job.manufactureNo ?? '', value: job.manufactureNo })) }),
    ];
  }

  private get entryFields(): FormField<Entry>[] {
    const { source, jobs, unitName } = this.state;
    const job = jobs.find(({ barcodeJobId }) => String(barcodeJobId) === String(source.orderNumber?.barcodeJobId));
    const products = (job?.products ?? []).map((product) => ({ ...product, label: product.productName ?? '', value: product.productId }));
    return [
      this.select('productInformation', { list: products }),
      {
        type: 'input',
        title: titles.quantity,
        name: 'quantity',
        required: true,
        waitsFor: this.waitsFor('quantity'),
        number: 'byScreen',
        attr: { suffix: unitName },
      },
      this.select('codeType', { list: codeTypes }),
    ];
  }

  /** Opens, closes and empties rows of both forms after a choice. */
  private follow(name: Row): void {
    const { opens, closes = [], clears } = effects[name] ?? { opens: [], clears: [] };
    this.sourceForm?.clear(sourceRows.filter((row) => clears.includes(row)));
    this.entryForm?.clear(entryRows.filter((row) => clears.includes(row)));
    this.setState(({ open }) => ({
      source: this.sourceForm?.values ?? {},
      open: [...open.filter((row) => !closes.includes(row)), ...opens],
    }));
  }

  private changeSource = ({ item }: FormChange<Source>): void => {
    this.follow(item.name);
    if (item.name !== 'orderNo') this.setState({ unitName: noUnit });
  };

  /** Reads the orders for which codes are made. */
  private readJobs = async ({ customerName }: Partial<Source>): Promise<void> => {
    this.setState({ jobs: [] });
    if (!customerName?.value) return;
    this.setState({ jobs: (await vodidiBarcode.listBarcodeJobs(withRel({ customerId: customerName.value }, this.props.rel))) ?? [] });
  };

  private changeEntry = ({ item }: FormChange<Entry>): void => {
    this.follow(item.name);
    if (item.name === 'productInformation') this.setState({ unitName: item.productInformation?.baseUnitName ?? noUnit });
  };

  private add = (entry: Entry, done?: () => void): void => {
    const { products } = this.state;
    const product = toProduct(entry);
    const fault = productFault(entry.productInformation ?? {}, product, products);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState({ products: [...products, product] }, done);
    this.entryForm?.clear([...entryRows]);
  };

  /** Removes a product. Without products, everything can be changed again. */
  private remove = (place: number): void =>
    this.setState(({ products, open }) => {
      const left = products.filter((_product, index) => index !== place);
      return { products: left, open: left.length ? open : [...sourceRows, ...entryRows] };
    });

  private submit = (): void =>
    this.sourceForm?.onSubmit((source) => {
      const leave = (): void => {
        const { products } = this.state;
        if (products.length) this.props.onSubmit(toDefinition(source, products));
        else unit.Toast.show('请添加产品信息');
      };
      const add = (): void => this.entryForm?.onSubmit((entry) => this.add(entry, leave));
      settleLine(this.entryForm, !this.state.products.length, add, leave);
    });

  override render(): React.ReactNode {
    const { title, given, close } = this.props;
    const { source, products } = this.state;
    return (
      <KtDialog title={title} onSubmit={this.submit} holds={() => !unit.isEqual(products, given?.items ?? [])} close={close}>
        <KtDialogPageList<Source>
          ref={(form) => void (this.sourceForm = form)}
          list={this.sourceFields}
          itemValue={{ ...source }}
          onChange={this.changeSource}
        />
        <KtDialogPageList<Entry> ref={(form) => void (this.entryForm = form)} list={this.entryFields} onChange={this.changeEntry} />
        <KtAddBtn onPress={() => this.entryForm?.onSubmit((entry) => this.add(entry))} />
        <LinesTable title="产品信息" columns={columns} lines={products} onRemove={this.remove} />
      </KtDialog>
    );
  }
}
