import { formatDate } from '@/core/unit/dates';
import type { Registration, RegistrationEntry } from '@/api/records/administration/intangibles';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { adminRules, prolonging } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { money } from '../kit/money';
import { between, type Validity, validityOf, validityRows } from '../kit/validity';
import { amountText, feeText, payStateText } from './payments';
import { assetBody, type AssetForm, bodyField, type IntangibleSubject, intangibleSubjects, nameField, typeFields } from './subjects';

const idOf = ({ propertyRightId }: Registration) => ({ propertyRightId });

// Entering

interface RegistrationForm extends AssetForm {
  registerMoney?: Choice;
  agentMoney?: Choice;
}

const amountRow = (title: string, name: 'registerMoney' | 'agentMoney', required: boolean): FormField<RegistrationForm> => ({
  type: 'input',
  title,
  name,
  required,
  number: money,
  attr: { suffix: '元', placeholder: `请填写${title}` },
});

const rows = (subject: IntangibleSubject): FormField<RegistrationForm>[] => [
  nameField(subject),
  ...typeFields(subject),
  ...(subject.body ? [bodyField(subject.body)] : []),
  amountRow('注册费', 'registerMoney', true),
  amountRow('代理费', 'agentMoney', false),
];

const entryOf = (subject: IntangibleSubject, values: RegistrationForm): RegistrationEntry => ({
  ...assetBody(subject, values),
  registerMoney: textOf(values.registerMoney),
  agentMoney: textOf(values.agentMoney) || '0',
});

// Operations of approved registrations

interface CertificateForm extends Validity {
  inventoryNum?: Choice;
}

const register = ({ name }: IntangibleSubject) =>
  operation({
    point: '修改',
    title: '注册',
    ofWhole: true,
    ask: () =>
      form<CertificateForm>('注册', [
        { type: 'input', title: `${name}证号`, name: 'inventoryNum', required: true, attr: { placeholder: `请填写${name}证号` } },
        ...validityRows('有效期'),
      ]),
    send: (asset: Registration, { inventoryNum, ...period }) => {
      const [registerStartTime, registerEndTime] = validityOf(period);
      return call(vodidiControl.propertyRightRegisterRegister, {
        ...idOf(asset),
        propertyRightNo: textOf(inventoryNum),
        registerStartTime,
        registerEndTime,
      });
    },
  });

interface RenewalForm extends Validity {
  money?: Choice;
}

/** The rows for a renewal, which cannot begin before `first`. */
export const renewalRows = (first?: string): FormField<RenewalForm>[] => [
  { type: 'input', title: '金额', name: 'money', required: true, number: money, attr: { suffix: '元' } },
  ...validityRows('有效期', first),
];

/** The renewed period and the costs, as they are sent. The period includes its first and its last day. */
export function renewalOf({ money: amount, ...period }: RenewalForm) {
  const [start, end] = validityOf(period);
  return { money: textOf(amount), start: `${start} 00:00:00`, end: `${end} 23:59:59` };
}

const renew = operation({
  ...prolonging,
  title: '续费',
  ask: ({ registerEndTime }: Registration) => form<RenewalForm>('续费', renewalRows(formatDate(registerEndTime))),
  send: (asset, values) => {
    const { money, start, end } = renewalOf(values);
    return call(vodidiControl.propertyRightRegisterRenew, {
      ...idOf(asset),
      registerMoney: money,
      registerStartTime: start,
      registerEndTime: end,
    });
  },
});

// What is shown

const facts =
  ({ name, body }: IntangibleSubject) =>
  (asset: Registration, _state: string, { isDetail }: { isDetail: boolean }): Fact[] => {
    const { billNo, propertyRightName, propertyRightNo, registerType, registerCompanyName, registerStartTime, registerEndTime } = asset;
    const certificate: Fact[] = propertyRightNo
      ? [
          [`${name}证号`, propertyRightNo],
          ['有效期', between(registerStartTime, registerEndTime)],
        ]
      : [];
    const payment: Fact[] = [['金额', amountText(asset)], ...(asset.payState ? [['交费状态', payStateText(asset)] satisfies Fact] : [])];
    const head: Fact[] = [
      ['申请单号', billNo],
      [`${name}名称`, propertyRightName],
    ];
    if (!isDetail) return [...head, ...certificate, ...payment];
    return [
      ...head,
      ...(registerType ? [[name === '商标' ? '商标类别' : '专利类型', registerType] satisfies Fact] : []),
      ...(body ? [[body, registerCompanyName] satisfies Fact] : []),
      ...certificate,
      ...payment,
      ...(asset.paymentList ?? []).map((fee): Fact => [fee.paymentType ?? '', feeText(fee)]),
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
      choices(vodidiControl.getPropertyRightNameSelect, 'propertyRightName', 'propertyRightId', { type, state }),
      { placeholder: `请选择${name}名称` },
    ),
    periodField,
  ];

const registrationOf = (subject: IntangibleSubject): Kind<Registration> =>
  approvedKind({
    ...adminRules,
    title: `${subject.name}注册`,
    detailTitle: '详情',
    subject: { value: subject.value, has: ({ type }: Registration) => type === subject.value },
    tabs: ownedTabs<Registration>({
      list: (state) => call(vodidiControl.propertyRightRegisterList, { type: subject.value, state }),
      read: (asset, billNo) => call(vodidiControl.propertyRightRegisterDetail, { ...idOf(asset), billNo }),
      approvalType: 'PROPERTY_RIGHT_REGISTER',
      tabs: {
        待提交: 'WAIT_SUBMIT',
        待审批: ['Wait_Audit', 'Wait_Up_Audit'],
        待注册: 'Already_Audit',
        已注册: 'Register',
        续费中: ['Wait_Renew', 'Split', 'Split_Invalid', 'pay_wait'],
        已失效: 'Invalid',
      },
      search: search(subject),
      searchNames: { brandName: 'propertyRightId' },
      facts: facts(subject),
    }),
    stateName: 'state',
    states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
    add: adding({
      needed: 'never',
      ask: () => form<RegistrationForm>('新增', rows(subject)),
      send: (values, { pageId }) => call(vodidiControl.propertyRightRegisterAdd, { ...entryOf(subject, values), pageId }),
    }),
    edit: editing({
      ask: (asset: Registration) => {
        const { propertyRightName, registerType, registerCompanyId, registerCompanyName, paymentList = [] } = asset;
        // Some records have their fees only in the payments.
        const feeOf = (type: string) => paymentList.find(({ paymentType }) => paymentType === type);
        return form<RegistrationForm>('修改', rows(subject), {
          propertyRightName,
          registerType,
          registerMoney: asset.registerMoney ?? feeOf('注册费')?.registerMoney,
          agentMoney: asset.agentMoney ?? feeOf('代理费')?.agentMoney,
          registerAgency: namedChoice(registerCompanyName, registerCompanyId),
        });
      },
      send: (asset, values) => call(vodidiControl.propertyRightRegisterUpdate, { ...entryOf(subject, values), ...idOf(asset) }),
    }),
    submit: ({ propertyRightId }, { pageId }) =>
      call(vodidiControl.propertyRightRegisterSubmit, { ids: [propertyRightId], moduleId: pageId }),
    cancel: (asset) => call(vodidiControl.propertyRightRegisterCancel, idOf(asset)),
    approve: ({ propertyRightId }, { next, remark }) =>
      call(vodidiControl.propertyRightRegisterAuditBatch, { flag: next, ids: [propertyRightId], approvalRemark: remark }),
    remove: (asset) => call(vodidiControl.propertyRightRegisterDel, idOf(asset)),
    operations: ({ cancel }) => ({ Already_Audit: [cancel, register(subject)], Register: [renew] }),
  });

/** Brands, patents, works and goodwill of the company's own. */
export const registrations = intangibleSubjects.map(registrationOf);
