import React from 'react';
import { product } from '@/api/product';
import type { DecodeQuery, ProjectApplication } from '@/api/records/saleProjects/saleProjects';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { Choice, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import {
  type ApplicationValues,
  applicationValuesOf,
  type Attribute,
  attributeRows,
  attributes,
  followUp,
  goodTypeOf,
  isNewDesign,
  schemes,
} from './applicationEntry';
import { attributeChoices, customersFor, goodTypes, matchGoodType, poolProjects, productsFor } from './applicationLookups';
import { companyField } from './choiceFields';
import type { ProjectSide } from './sides';

interface Props extends Asked<ApplicationValues> {
  side: ProjectSide;
  /** The one that is to be changed. */
  application?: ProjectApplication;
  /** What a new one begins with, and keeps. */
  start?: ApplicationValues;
  rel: PermissionRecord;
}

interface State {
  values: ApplicationValues;
  /** What the attributes of a new product can be. */
  offered: Partial<Record<Attribute, Choice[]>>;
  /** The server knows the type of the goods. */
  isMatched: boolean;
}

const price: FormField<ApplicationValues> = {
  type: 'input',
  title: '预算单价',
  name: 'budgetUnitPrice',
  required: true,
  number: { decimals: 2, fault: '金额请输入数字（大于0，可保留2位小数）' },
};

/** Applies for a project: who leads it, for whom it is, and what it sells at which price. */
export class ApplicationDialog extends React.Component<Props, State> {
  private given: ApplicationValues = this.props.application ? applicationValuesOf(this.props.application) : (this.props.start ?? {});
  override state: State = { values: this.given, offered: {}, isMatched: false };
  private dialog: KtDialog<ApplicationValues> | null = null;
  /** What the server is asked about last: an answer to anything before comes too late. */
  private asked: object = {};

  override componentDidMount(): void {
    const { className } = this.given;
    if (className?.value) void this.offerAttributes(className.value);
  }

  override componentWillUnmount(): void {
    this.asked = {};
  }

  private set(values: ApplicationValues): void {
    this.dialog?.setRelationValues(values);
    this.setState((state) => ({ values: { ...state.values, ...values } }));
  }

  private change = ({ item: { name }, itemValues }: FormChange<ApplicationValues>): void => {
    this.setState({ values: itemValues });
    const settled = followUp(name, itemValues);
    this.set(settled);
    if ('goodType' in settled) {
      this.asked = {};
      this.setState({ isMatched: false });
    }
    const values = { ...itemValues, ...settled };
    if (name === 'className') void this.offerAttributes(values.className?.value);
    if (name === 'product') void this.match({ productId: values.product?.value });
    if (name in attributes) {
      const chosen = attributeRows.map((attribute) => [attribute, values[attribute]?.value]);
      void this.match({ classId: values.className?.value, ...Object.fromEntries(chosen) });
    }
  };

  private async offerAttributes(classId: DecodeQuery['classId']): Promise<void> {
    const asked = (this.asked = {});
    this.setState({ offered: {} });
    // oxlint-disable-next-line local/unknown-is-not-none
    const offered = await attributeChoices(classId, this.props.rel).catch((fault: unknown) => {
      unit.Toast.show(fault);
      return {};
    });
    if (asked === this.asked) this.setState({ offered });
  }

  /** Without an answer the user chooses the type. */
  private async match(query: DecodeQuery): Promise<void> {
    if (!this.props.side.isDesigned) return;
    const asked = (this.asked = {});
    // oxlint-disable-next-line local/unknown-is-not-none -- then the user chooses.
    const nodes = await matchGoodType(query, this.props.rel).catch(() => []);
    if (asked !== this.asked || !nodes.length) return;
    this.set({ goodType: goodTypeOf(nodes) });
    this.setState({ isMatched: true });
  }

  private get productField(): FormField<ApplicationValues> {
    const { side } = this.props;
    const { values } = this.state;
    const products = productsFor(side, values);
    const refusal = (): string | undefined => (values.customer?.value ? undefined : '请先选择客户名称');
    return { ...choiceField('产品名称', 'product', 'condition', products.list, { ...products, refusal }), required: true };
  }

  private get designFields(): FormField<ApplicationValues>[] {
    const { offered, values } = this.state;
    const classes = choices(product.getOpenCustomClassForPage, 'className', 'classId');
    return [
      { ...choiceField('产品类别', 'className', 'className', classes), required: true },
      ...attributeRows.map((name): FormField<ApplicationValues> => ({
        type: 'picker',
        title: attributes[name],
        name,
        attr: { items: offered[name] ?? [], refusal: () => (values.className?.value ? undefined : '请先选择产品类别') },
      })),
    ];
  }

  private get fields(): FormField<ApplicationValues>[] {
    const { side, start, rel } = this.props;
    const { values, isMatched } = this.state;
    const unitName = getUnitName(values.product);
    const isNew = isNewDesign(values);
    const fields: FormField<ApplicationValues>[] = [
      { ...choiceField('项目名称', 'project', 'projectName', poolProjects(side)), required: true },
      departmentField('所属部门', 'department'),
      staffField('项目负责人', 'projectLeader', { department: 'department' }),
      { ...companyField('customer', customersFor(values)), required: true, disabled: Boolean(values.project?.approveNo) },
    ];
    if (!side.isDesigned) return [...fields, this.productField, { ...price, attr: { suffix: '元' } }];
    return [
      ...fields,
      { type: 'picker', title: '产品方案', name: 'projectScheme', required: true, attr: { items: schemes } },
      ...(isNew ? this.designFields : [this.productField]),
      { ...price, attr: { suffix: unitName ? `元/${unitName}` : '元' } },
      { type: 'input', title: '数量', name: 'orderQuantity', required: true, number: 'byScreen', attr: { suffix: unitName } },
      {
        type: 'input',
        title: '批次',
        name: 'payBatch',
        required: true,
        number: { decimals: 0, fault: '批次请输入正整数' },
        disabled: Boolean(start?.payBatch),
      },
      { type: 'cascader', title: '货品类型', name: 'goodType', disabled: isMatched, attr: { data: () => goodTypes(rel) } },
    ];
  }

  override render(): React.ReactNode {
    const { application, onSubmit, close } = this.props;
    return (
      <KtDialog<ApplicationValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title={application ? '修改' : '新增'}
        list={this.fields}
        values={this.given}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
