import type { Bought, IntangiblePurchase, PurchaseEntry } from '@/api/records/administration/intangibles';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiOrder } from '@/api/vodidiOrder';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { send } from '@/documents/run';
import { adding, editing } from '@/documents/usual';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';
import { adminRules, prolonging } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { money } from '../kit/money';
import { type ChosenUnit, unitField } from '../kit/unitField';
import { between, type Validity, validityOf, validityRows } from '../kit/validity';
import { renewalOf, renewalRows } from './registrations';
import { assetBody, type AssetForm, bodyField, boughtSubjects, type IntangibleSubject, nameField, typeFields } from './subjects';

const idOf = ({ propertyRightId }: IntangiblePurchase) => ({ propertyRightId });

// Entering

interface PurchaseForm extends AssetForm {
  customer?: ChosenUnit;
  money?: Choice;
}

const rows = (subject: IntangibleSubject): FormField<PurchaseForm>[] => [
  unitField('出售方', 'customer', ['Supplier']),
  nameField(subject),
  ...typeFields(subject),
  // Only a brand has to be registered again with the name of its new owner.
  ...(subject.value === 'Brand' ? [bodyField('代理机构')] : []),
  { type: 'input', title: '金额', name: 'money', required: true, number: money, attr: { suffix: '元' } },
];

const entryOf = (subject: IntangibleSubject, values: PurchaseForm): PurchaseEntry => ({
  ...assetBody(subject, values),
  customerId: values.customer?.value,
  customerName: values.customer?.label,
  money: textOf(values.money),
});

// Operations of approved purchases

interface BuyForm extends Validity {
  inventoryNum?: Choice;
  contractNo?: Choice;
  periods?: Choice;
}

function buyRows({ name, value }: IntangibleSubject, { customerId }: IntangiblePurchase): FormField<BuyForm>[] {
  if (value !== 'Software') {
    const number: FormField<BuyForm> = {
      type: 'input',
      title: `${name}证号`,
      name: 'inventoryNum',
      required: true,
      attr: { placeholder: `请填写${name}证号`, maxLen: 12 },
    };
    return [...(value === 'Goodwill' ? [] : [number]), ...validityRows('有效期')];
  }
  const contracts = choices(vodidiOrder.projectContractList, 'contractNo', 'contractNo', {
    customerId,
    contractTypeEnum: 'Purchase_Contract',
  });
  return [
    choiceField('关联合同号', 'contractNo', 'contractNo', contracts, { placeholder: '请选择' }),
    {
      type: 'input',
      title: '摊销期限',
      name: 'periods',
      required: true,
      number: { decimals: 0, fault: '摊销期限为大于0的整数' },
      attr: { suffix: '月', maxLen: 3 },
    },
  ];
}

/** The purchase as it is sent. Software is written off over some months, all other rights are valid for a period. */
export function boughtBody(
  { value }: IntangibleSubject,
  { propertyRightId }: IntangiblePurchase,
  { inventoryNum, contractNo, periods, ...period }: BuyForm,
): Bought {
  if (value === 'Software') return { propertyRightId, type: 'Software', periods: textOf(periods), contractNo: contractNo?.value ?? '' };
  const [registerStartTime, registerEndTime] = validityOf(period);
  return { propertyRightId, registerStartTime, registerEndTime, ...(value !== 'Goodwill' && { propertyRightNo: textOf(inventoryNum) }) };
}

const buy = (subject: IntangibleSubject) =>
  operation({
    point: '修改',
    title: '购买',
    ask: (asset: IntangiblePurchase) => form<BuyForm>('购买', buyRows(subject, asset)),
    send: (asset, values) => call(vodidiControl.propertyRightBuyBuy, boughtBody(subject, asset, values)),
  });

/** The first day on which a renewal can begin. */
const firstRenewable = ({ registerEndTime }: IntangiblePurchase): string | undefined =>
  registerEndTime ? unit.formatDate(unit.timestamp(registerEndTime, true) + 2 * 86_400_000) : undefined;

const renew = operation({
  ...prolonging,
  title: '续费',
  ask: (asset: IntangiblePurchase) => form('续费', renewalRows(firstRenewable(asset))),
  send: (asset, values) => {
    const { money, start, end } = renewalOf(values);
    return call(vodidiControl.propertyRightBuyRenew, { ...idOf(asset), money, RegisterStartTime: start, RegisterEndTime: end });
  },
});

// What is shown

async function findContract(contractNo: string, { permissions }: Page): Promise<() => unknown> {
  const contract = await send(call(vodidiOrder.queryContractMain, { contractNo }), permissions.perEditRel);
  if (!contract?.wordPath) throw '暂无合同文件';
  const url = unit.getUploadUrl(contract.wordPath);
  return () => PreviewOrDownloadFile(url);
}

const contractFact = (contractNo: string, page: Page): Fact => ({
  label: '关联合同号',
  value: contractNo,
  ...(page.isDetail && { color: role.action, onPress: () => void waitFor('正在加载中...', () => findContract(contractNo, page)) }),
});

const facts =
  ({ name, value }: IntangibleSubject) =>
  (asset: IntangiblePurchase, _state: string, page: Page): Fact[] => {
    const { billNo, propertyRightName, propertyRightNo, registerType, registerCompanyName, periods, contractNo } = asset;
    const validity = between(asset.registerStartTime, asset.registerEndTime);
    return [
      ['申请单号', billNo],
      [`${name}名称`, propertyRightName],
      ['出售方', asset.customerName],
      ['金额', yuan(asset.money)],
      ...(page.isDetail && registerType ? [[value === 'Brand' ? '商标类别' : '专利类型', registerType] satisfies Fact] : []),
      ...(page.isDetail && registerCompanyName ? [['代理机构', registerCompanyName] satisfies Fact] : []),
      ...(propertyRightNo ? [[`${name}证号`, propertyRightNo] satisfies Fact] : []),
      ...(validity ? [['有效期', validity] satisfies Fact] : []),
      ...(periods ? [['摊销期限', `${periods}个月`] satisfies Fact] : []),
      ...(contractNo ? [contractFact(contractNo, page)] : []),
    ];
  };

const search =
  ({ name, value: type }: IntangibleSubject) =>
  (state: string) =>
  (): FormField[] => [
    choiceField(
      `${name}名称`,
      'brandName',
      'selectData',
      choices(vodidiControl.getPropertyRightNameSelectGm, 'propertyRightName', 'propertyRightId', { type, state }),
      { placeholder: `请选择${name}名称` },
    ),
    periodField,
  ];

const purchaseOf = (subject: IntangibleSubject): Kind<IntangiblePurchase> =>
  approvedKind({
    ...adminRules,
    title: `${subject.name}购买`,
    detailTitle: '详情',
    subject: { value: subject.value, has: ({ type }: IntangiblePurchase) => type === subject.value },
    tabs: ownedTabs<IntangiblePurchase>({
      list: (state) => call(vodidiControl.propertyRightBuyList, { type: subject.value, state }),
      read: (asset, billNo) => call(vodidiControl.propertyRightBuyDetail, { ...idOf(asset), billNo }),
      approvalType: 'PROPERTY_RIGHT_BUY',
      tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'Wait_Audit', 待购买: 'Already_Audit', 已购买: 'Register', 已失效: 'Invalid' },
      search: search(subject),
      searchNames: { brandName: 'propertyRightId' },
      facts: facts(subject),
    }),
    stateName: 'state',
    states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
    add: adding({
      needed: 'never',
      ask: () => form<PurchaseForm>('新增', rows(subject)),
      send: (values, { pageId }) => call(vodidiControl.propertyRightBuyAdd, { ...entryOf(subject, values), pageId }),
    }),
    edit: editing({
      ask: (asset: IntangiblePurchase) =>
        form<PurchaseForm>('修改', rows(subject), {
          customer: namedChoice(asset.customerName, asset.customerId),
          propertyRightName: asset.propertyRightName,
          registerType: asset.registerType,
          money: asset.money,
          registerAgency: namedChoice(asset.registerCompanyName, asset.registerCompanyId),
        }),
      send: (asset, values) => call(vodidiControl.propertyRightBuyUpdate, { ...entryOf(subject, values), ...idOf(asset) }),
    }),
    submit: ({ propertyRightId }, { pageId }) => call(vodidiControl.propertyRightBuySubmit, { ids: [propertyRightId], moduleId: pageId }),
    cancel: (asset) => call(vodidiControl.propertyRightBuyCancel, idOf(asset)),
    approve: ({ propertyRightId }, { next, remark }) =>
      call(vodidiControl.propertyRightBuyAuditBatch, { flag: next, ids: [propertyRightId], approvalRemark: remark }),
    remove: (asset) => call(vodidiControl.propertyRightBuyDel, idOf(asset)),
    operations: ({ cancel }) => ({ Already_Audit: [cancel, buy(subject)], Register: subject.value === 'Brand' ? [renew] : [] }),
  });

/** Brands, patents, works, goodwill and software that the company buys from others. */
export const intangiblePurchases = boughtSubjects.map(purchaseOf);
