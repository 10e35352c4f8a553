import React from 'react';
import { product as productApi } from '@/api/product';
import type { DistributionEntry, SupplierLine } from '@/api/records/group/distributions';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { useDocumentsVersion } from '@/documents/changes';
import { getPayTerm, termsByName } from '@/vocabulary/orders';
import { authorizedUnits, withoutForbidden } from '@/orders/entry/lookups';
import { anyPacking, chosenPackings, onlyPacking, packingChoices } from '@/orders/goods/packing';
import {
  addSupplier,
  countedIn,
  entryOf,
  leftBy,
  type MemberChoice,
  type Offer,
  type PlannedLine,
  type SupplierValues,
} from './distributionLines';

interface Head {
  childrenCompany?: MemberChoice;
  planQuantity?: { value?: string };
  productName?: { value?: string };
}

interface BegunLine {
  head: Head;
  lines: SupplierLine[];
  begun: Partial<SupplierValues>;
}

interface Props extends Asked<DistributionEntry> {
  /** The lines to distribute. All of them are for the same product. */
  lines: PlannedLine[];
  members: MemberChoice[];
  /** Reads how much each company still wants. */
  readMembers: () => Promise<MemberChoice[]>;
  /** The suppliers of a distribution that is changed. */
  suppliers?: SupplierLine[];
  /** The page's permission to search. */
  rel: PermissionRecord;
}

const nothing: Offer = { packings: [] };

/** Asks who delivers a product to a company of the group: how much, at which price and on which terms. */
export function DistributionDialog(props: Props): React.ReactNode {
  const { lines: ticked, readMembers, suppliers, rel, onSubmit, close } = props;
  const [members, setMembers] = React.useState(props.members);
  const opened = React.useRef<LinesDialog<Head, SupplierLine, SupplierValues>>(null);
  const product = ticked[0]!;
  const unitName = getUnitName(product);
  const quantityOf = (member?: MemberChoice) => ({ planQuantity: member ? String(member.planQuantity) : '' });
  const only = members.length === 1 ? members[0] : undefined;

  // If a colleague was faster, the entered lines stay, and the user sees how much is left for them.
  const version = useDocumentsVersion();
  const readAt = React.useRef(version);
  const readAgain = async (): Promise<void> => {
    const current = await readMembers();
    setMembers(current);
    const chosen = opened.current?.entered.head.childrenCompany;
    if (!chosen) return;
    const childrenCompany = { ...chosen, planQuantity: current.find(({ value }) => value === chosen.value)?.planQuantity ?? 0 };
    opened.current?.fillHead({ childrenCompany, ...quantityOf(childrenCompany) });
  };
  React.useEffect(() => {
    if (version === readAt.current) return;
    readAt.current = version;
    // The user should read the refusal of the distribution, not this failure.
    readAgain().catch(() => undefined);
  });

  const head = ({ lines }: { lines: SupplierLine[] }): FormField<Head>[] => [
    { type: 'text', title: '货品信息', name: 'productName' },
    {
      type: 'picker',
      title: '成员单位',
      name: 'childrenCompany',
      required: true,
      attr: { items: members },
      follow: ({ childrenCompany }) => quantityOf(childrenCompany),
      disabled: Boolean(suppliers) || lines.length > 0,
    },
    { type: 'input', title: '可分配数量', name: 'planQuantity', disabled: true, attr: { suffix: unitName, placeholder: '' } },
  ];

  const sellers = withoutForbidden(
    choices(productApi.getNoLinkSupplierByProduct, 'companyName', 'companyId', () => ({
      productId: product.productId,
      accessVerifyFlag: true,
    })),
  );

  /** Reads how the supplier packs the product, and its tax. Both are needed to buy it. */
  const askFor = async ({ supplier }: Partial<SupplierValues>, { childrenCompany }: Head): Promise<Offer> => {
    const { productId, classId, goodsId } = product;
    const asked = { productId, orderType: 'Purchase', supplierId: supplier?.value, enterpriseId: childrenCompany?.value } as const;
    const taxed = { classIds: [classId ?? goodsId ?? ''], supplierCompanyId: supplier?.value, enterpriseId: childrenCompany?.value };
    const [packings, rates] = await Promise.all([authorizedUnits(withRel(asked, rel)), productApi.getRateByClassId(withRel(taxed, rel))]);
    return { packings: packingChoices(packings), productTax: rates?.[0] ?? {} };
  };

  const fields = ({ head: entered, lines, begun: { offer = nothing, ...begun } }: BegunLine): FormField<SupplierValues>[] => [
    {
      ...choiceField('供应商', 'supplier', 'companyName', sellers, {
        placeholder: '请选择供应商',
        refusal: () => (entered.childrenCompany?.value ? undefined : '请先选择成员单位'),
      }),
      required: true,
      empties: ['packing', 'price', 'orderNum', 'payType'],
      follow: async (chosen) => {
        const found = chosen.supplier?.value && (await askFor(chosen, entered));
        return found ? { offer: found, packing: onlyPacking(found.packings) } : undefined;
      },
    },
    {
      type: 'cascader',
      title: '包装单位',
      name: 'packing',
      disabled: !offer.packings.length,
      waitsFor: !begun.supplier && '供应商',
      unitFor: 'orderNum',
      attr: anyPacking(offer.packings),
    },
    {
      type: 'input',
      title: '单价',
      name: 'price',
      number: { decimals: 4, length: 11, fault: '单价格式不正确' },
      required: true,
      attr: { placeholder: '请填写', suffix: `元/${unitName}` },
    },
    {
      type: 'input',
      title: '采购量',
      name: 'orderNum',
      required: true,
      number: 'byScreen',
      attr: {
        placeholder: entered.childrenCompany ? `还可分配${leftBy(lines, entered.childrenCompany.planQuantity)}${unitName}` : '请填写',
        suffix: countedIn(product, chosenPackings(offer.packings, begun.packing?.value)),
      },
    },
    { type: 'picker', title: '付款条件', name: 'payType', required: true, attr: { items: termsByName }, empties: ['days'] },
    ...(begun.payType?.value === 'CashOnDelivery'
      ? [{ type: 'input', title: '货到付款时间', name: 'days', required: true, number: 'byScreen', attr: { suffix: '天' } } as const]
      : []),
  ];

  return (
    <LinesDialog<Head, SupplierLine, SupplierValues>
      ref={opened}
      title={suppliers ? '修改' : '新增'}
      head={head}
      decisive={['childrenCompany']}
      fields={fields}
      add={(lines, values, { childrenCompany }) =>
        addSupplier(lines, values, { product, offer: values.offer ?? nothing, free: childrenCompany?.planQuantity ?? 0 })
      }
      repeated="该供应商已有相同付款条件的分配"
      titleOf={(index) => `供应商${index + 1}`}
      describe={({ suppierName, packagingQuantity, packageName, unitPrice, payCategory }) => [
        { label: '供应商名称', value: suppierName ?? '-' },
        { label: '采购量', value: `${packagingQuantity}${packageName ?? ''}` },
        { label: '单价', value: `${unitPrice ?? '-'}元/${unitName}` },
        { label: '付款条件', value: getPayTerm(payCategory) },
      ]}
      given={{ head: { productName: getDistinctProductName(product), childrenCompany: only, ...quantityOf(only) }, lines: suppliers }}
      refusal="请至少添加一条数据再分配"
      onSubmit={({ head: { childrenCompany }, lines }) => onSubmit(entryOf(ticked, childrenCompany, lines))}
      close={close}
    />
  );
}
