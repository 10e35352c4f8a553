import type { StaffRecord } from '@/api/records/people/staff';
import { call } from '@/api/endpoint';
import type { PriceSecrecy, PriceSecrecyEntry, SecrecyModule, SecrecyType } from '@/api/records/afterSale/priceSecrecy';
import { vodidiSale } from '@/api/vodidiSale';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { labelOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';

const secrecyTypeList: { label: string; value: SecrecyType }[] = [{ label: '单价金额', value: 'MONEY' }];
const secrecyModuleList: { label: string; value: SecrecyModule }[] = [{ label: '销售订单', value: 'SALE_ORDER' }];

interface SecrecyForm {
  secrecyType?: Choice;
  secrecyModule?: Choice;
  staff?: { value?: Chosen<StaffRecord>[] };
}

const fields = (): FormField<SecrecyForm>[] => [
  { type: 'picker', title: '保密类型', name: 'secrecyType', required: true, attr: { items: secrecyTypeList } },
  { type: 'picker', title: '保密模块', name: 'secrecyModule', required: true, attr: { items: secrecyModuleList } },
  staffField('保密人员', 'staff', { multiple: true, placeholder: '请选择看不到金额的人员' }),
];

const entryOf = ({ secrecyType, secrecyModule, staff }: SecrecyForm): PriceSecrecyEntry => ({
  secrecyType: secrecyType?.value,
  secrecyModule: secrecyModule?.value,
  staffList: (staff?.value ?? []).map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo })),
});

const add = adding({
  ask: () => form('新增', fields(), { secrecyType: secrecyTypeList[0], secrecyModule: secrecyModuleList[0] }),
  send: (values) => call(vodidiSale.priceSecrecySave, entryOf(values)),
});

const edit = editing({
  ask: ({ secrecyType, secrecyModule, staffList }: PriceSecrecy) => {
    const staff = (staffList ?? []).map(staffChoice);
    return form('修改', fields(), { secrecyType, secrecyModule, staff: staff.length ? staff : undefined });
  },
  send: ({ id }, values) => call(vodidiSale.priceSecrecyUpdate, { ...entryOf(values), id }),
});

const remove = operation({ ...deleting, type: 'white', send: ({ id }: PriceSecrecy) => call(vodidiSale.priceSecrecyDelete, { id }) });

/** The people who may not see prices and sums in a module. Its screens ask for this setting, and hide them. */
export const priceSecrecy: Kind<PriceSecrecy> = {
  title: '价格保密设置',
  detailTitle: '详情',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiSale.priceSecrecyPage, {}),
      complete: withMakers,
      detail: ({ id }) => call(vodidiSale.priceSecrecyDetail, { id }),

      search: () => [{ type: 'input', title: '保密人员', name: 'staffName' }],
      owner: makerOf,
      facts: ({ secrecyType, secrecyModule, staffList }): Fact[] => [
        ['保密类型', labelOf(secrecyTypeList, secrecyType)],
        ['保密模块', labelOf(secrecyModuleList, secrecyModule)],
        ['保密人员', (staffList ?? []).map(({ staffName }) => staffName || '-').join('、')],
      ],
      operations: [remove, edit],
    }),
  ],
};
