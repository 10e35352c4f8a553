import React from 'react';
import { product } from '@/api/product';
import type { ProjectApplication } from '@/api/records/saleProjects/saleProjects';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { getUnitName, yuanPer } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import {
  type ApplicationValues,
  applicationValuesOf,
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
  /** The application that is changed. */
  application?: ProjectApplication;
  /** The first values of a new application, which cannot be changed. */
  start?: ApplicationValues;
  rel: PermissionRecord;
}

interface State {
  values: ApplicationValues;
}

const price: FormField<ApplicationValues> = {
  type: 'input',
  title: '预算单价',
  name: 'budgetUnitPrice',
  required: true,
  number: { decimals: 2, fault: '金额请输入数字（大于0，可保留2位小数）' },
};

/** The fields whose values hold for one product alone. */
const ofProduct: FormField<ApplicationValues>['empties'] = ['budgetUnitPrice', 'orderQuantity'];

/** Applies for a project: its leader, its customer, its product and the price. */
export class ApplicationDialog extends React.Component<Props, State> {
  private given: ApplicationValues = this.props.application ? applicationValuesOf(this.props.application) : (this.props.start ?? {});
  override state: State = { values: this.given };

  private hold = (values: ApplicationValues): void => this.setState({ values });

  /** Proposes the type of the goods, if the server knows it. */
  private proposeType = async (name: keyof ApplicationValues, held: ApplicationValues): Promise<ApplicationValues | undefined> => {
    if (!this.props.side.isDesigned || !held[name]?.value) return undefined;
    const chosen = attributeRows.map((attribute) => [attribute, held[attribute]?.value]);
    const query =
      name === 'product' ? { productId: held.product?.value } : { classId: held.className?.value, ...Object.fromEntries(chosen) };
    const nodes = await matchGoodType(query, this.props.rel);
    return nodes.length ? { goodType: { ...goodTypeOf(nodes), isMatched: true } } : undefined;
  };

  private get productField(): FormField<ApplicationValues> {
    const { side } = this.props;
    const { values } = this.state;
    const products = productsFor(side, values);
    const refusal = (): string | undefined => (values.customer?.value ? undefined : '请先选择客户名称');
    return {
      ...choiceField('产品名称', 'product', 'condition', products.list, { ...products, refusal }),
      required: true,
      empties: ofProduct,
    };
  }

  private get designFields(): FormField<ApplicationValues>[] {
    const { rel } = this.props;
    const classes = choices(product.getOpenCustomClassForPage, 'className', 'classId');
    return [
      { ...choiceField('产品类别', 'className', 'className', classes), required: true, empties: ofProduct },
      ...attributeRows.map((name): FormField<ApplicationValues> => ({
        type: 'select',
        title: attributes[name],
        name,
        within: { row: 'className', as: 'classId', isNeeded: true },
        attr: { list: async ({ classId }) => ({ itemList: await attributeChoices(name, classId, rel) }) },
      })),
    ];
  }

  private get fields(): FormField<ApplicationValues>[] {
    const { side, start, rel } = this.props;
    const { values } = this.state;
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
      { ...price, attr: { suffix: yuanPer(unitName) } },
      { type: 'input', title: '数量', name: 'orderQuantity', required: true, number: 'byScreen', attr: { suffix: unitName } },
      {
        type: 'input',
        title: '批次',
        name: 'payBatch',
        required: true,
        number: { decimals: 0, fault: '批次请输入正整数' },
        disabled: Boolean(start?.payBatch),
      },
      { type: 'cascader', title: '货品类型', name: 'goodType', disabled: values.goodType?.isMatched, attr: { data: () => goodTypes(rel) } },
    ];
  }

  override render(): React.ReactNode {
    const { application, onSubmit, close } = this.props;
    return (
      <KtDialog<ApplicationValues>
        title={application ? '修改' : '新增'}
        list={this.fields.map((field) => ({
          ...field,
          follow: (held) => followUp(field.name, held),
          ...((field.name === 'product' || field.name in attributes) && {
            propose: (held) => this.proposeType(field.name, held),
            isAwaited: true,
          }),
        }))}
        values={this.given}
        onChange={({ itemValues }) => this.hold(itemValues)}
        onFill={this.hold}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
