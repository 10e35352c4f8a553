/*
 * Defines the registration of buildings and their contracts as an approved document, and supplies
 * the property field that other forms reuse. A property is handled as a choice that also carries
 * the asset's name and number: `immovableField` offers it, `immovableChoice` rebuilds it from a
 * stored record, and `entryOf` takes it apart again for the request.
 */
import type { ImmovableAsset, RealEstate, RealEstateEntry } from '@/api/records/administration/realEstate';
import { call } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getFormatShowName } from '@/core/unit/texts';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';

const { immovables } = vodidiFixedAssets;

/**
 * Besides label and value, the choice holds the asset's own fields, which is why `entryOf` can
 * read `assetName` and `assetNo` from it.
 */
export type ChosenImmovable = Chosen<ImmovableAsset>;

/**
 * Pickers, prefilled choices and the facts share this text, so a property reads the same wherever
 * these show it.
 */
const labelOf = ({ assetName, assetNo }: ImmovableAsset): string => getFormatShowName([assetName, assetNo]);

/** The field for one of the company's buildings, or for a piece of its land. */
export const immovableField = <Name extends string>(title: string, name: Name): Named<Name> => ({
  ...choiceField(title, name, 'assetsName', choices(immovables.queryImmovablesList, labelOf, 'assetNo'), { placeholder: '请选择' }),
  required: true,
});

/** The property that a record names, as its row holds it. */
export const immovableChoice = (asset: ImmovableAsset): ChosenImmovable | undefined =>
  asset.assetNo ? { assetName: asset.assetName, assetNo: asset.assetNo, label: labelOf(asset), value: asset.assetNo } : undefined;

interface RealEstateForm {
  /**
   * Holds the whole choice despite its name; the plain name is `assetName.assetName`.
   */
  assetName?: ChosenImmovable;
  contractNo?: Choice;
  area?: Choice;
}

/**
 * Contract number and area describe the chosen property, so another choice empties both. Otherwise
 * the old property's contract could be saved with the new one.
 */
const rows = (): FormField<RealEstateForm>[] => [
  { ...immovableField('不动产名称', 'assetName'), empties: ['contractNo', 'area'] },
  { type: 'input', title: '房屋合同号', name: 'contractNo', required: true, attr: { maxLen: 40 } },
  {
    type: 'input',
    title: '占地面积',
    name: 'area',
    required: true,
    number: { fault: '占地面积为大于0的数字' },
    attr: { suffix: '平方米' },
  },
];

/**
 * Splits the choice into name and number and turns the other entries into text. Without a choice,
 * name and number are undefined.
 */
const entryOf = ({ assetName: asset, contractNo, area }: RealEstateForm): RealEstateEntry => ({
  assetName: asset?.assetName,
  assetNo: asset?.assetNo,
  contractNo: textOf(contractNo),
  area: textOf(area),
});

/**
 * Detail, update, cancel and delete requests use this form of the id; submitting and approving put
 * it into `ids`.
 */
const idOf = ({ immovablesId }: RealEstate) => ({ immovablesId });

/** Buildings with their contracts, as fixed assets. */
export const realEstate = approvedKind({
  ...adminRules,
  title: '不动产登记',
  detailTitle: '详情',
  tabs: ownedTabs<RealEstate>({
    list: (immovableStatus) => call(immovables.immovablesList, { immovableStatus }),
    read: (named, billNo) => call(immovables.immovablesDetail, { ...idOf(named), billNo }),
    approvalType: 'IMMOVABLES_REGISTER',
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'Wait_Audit', 已登记: 'Already_Audit', 已失效: 'Invalid' },
    // The names on offer are requested for the tab's own status. The picker is called `assetName`,
    // but the value of its choices is the asset number, hence the mapping in `searchNames`.
    search: (immovableStatus) => () => [
      choiceField(
        '不动产名称',
        'assetName',
        'assetName',
        choices(immovables.getImmovablesNameList, labelOf, 'assetNo', { immovableStatus }),
        { placeholder: '请选择' },
      ),
      periodField,
    ],
    searchNames: { assetName: 'assetNo' },
    // A missing area gives undefined rather than a text made of the unit alone or of the word
    // undefined.
    facts: ({ billNo, assetName, assetNo, contractNo, area }) => [
      ['申请单号', billNo],
      ['不动产名称', labelOf({ assetName, assetNo })],
      ['房屋合同号', contractNo],
      ['占地面积', area ? `${area}平方米` : undefined],
    ],
  }),
  stateName: 'immovableStatus',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  add: adding({
    needed: 'never',
    ask: () => form<RealEstateForm>('新增', rows()),
    // `pageId` goes along when a record is added; the update below sends the record's id instead.
    send: (values, { pageId }) => call(immovables.immovablesAdd, { ...entryOf(values), pageId }),
  }),
  edit: editing({
    // A record without an asset number yields no choice, so the required property field opens
    // empty and has to be filled before saving.
    ask: (building: RealEstate) =>
      form<RealEstateForm>('修改', rows(), { assetName: immovableChoice(building), contractNo: building.contractNo, area: building.area }),
    send: (building, values) => call(immovables.immovablesUpdate, { ...entryOf(values), ...idOf(building) }),
  }),
  submit: ({ immovablesId }, { pageId }) => call(immovables.immovablesSubmit, { ids: [immovablesId], moduleId: pageId }),
  cancel: (building) => call(immovables.immovablesCancel, idOf(building)),
  // The request takes several ids, but one record is approved at a time, so the list has a single
  // entry.
  approve: ({ immovablesId }, { next, remark }) =>
    call(immovables.immovablesApprove, { flag: next, ids: [immovablesId], approvalRemark: remark }),
  remove: (building) => call(immovables.immovablesDelete, idOf(building)),
});
