import type { Staff } from '@/api/records/people/staff';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { ProjectDemand, ProjectDemandLine } from '@/api/records/afterSale/projectDemands';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { appStore } from '@/core/store/appStore';
import { dialog, form } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { DemandDialog, type EnteredDemand } from './DemandDialog';

const entryOf = ({ head: { customer }, lines }: EnteredDemand, { pageId }: Page) => ({
  customerId: customer?.value,
  customerName: customer?.label,
  itemDTOS: lines,
  moduleId: pageId,
});

export const add = adding({
  needed: 'never',
  ask: () => dialog(DemandDialog, {}),
  send: (entered, page) => call(vodidiOrder.customerDemandSave, entryOf(entered, page)),
});

export const edit = editing({
  needed: 'never',
  ask: (given: ProjectDemand) => dialog(DemandDialog, { given }),
  send: ({ id }, entered, page) => call(vodidiOrder.updateById, { ...entryOf(entered, page), id }),
});

/** The demand with the same entry in all of its lines. */
const withEach = ({ id, itemDTOS }: ProjectDemand, said: ProjectDemandLine) => ({
  id,
  itemDTOS: (itemDTOS ?? []).map((line) => ({ ...line, ...said })),
});

function firstLine({ id, itemDTOS }: ProjectDemand): ProjectDemandLine {
  const [line] = itemDTOS ?? [];
  if (!line) throw id ? '该单据没有项目需求' : '请先选择项目需求';
  return line;
}

/** The person who handles a demand: the named one, or else the user. */
async function handlerOf({ dealUser }: ProjectDemand): Promise<Staff> {
  const { uname } = appStore.getState().account.userInfo;
  const people = await accountHelpers.account.getUserInfoList([{ dealUser }, { dealUser: uname }], 'dealUser');
  return people.find(({ staff }) => staff.staffName)?.staff ?? {};
}

interface HandlingForm {
  staffName?: Chosen<{ staffId: string }>;
  handlingOpinions?: Choice;
}

const handlingFields: FormField<HandlingForm>[] = [
  { type: 'input', title: '办理人', name: 'staffName', required: true, attr: { readOnly: true, placeholder: '请输入办理人' } },
  { type: 'input', title: '处理意见', name: 'handlingOpinions', required: true, attr: { numberOfLines: 2, maxLen: 20 } },
];

const handle = operation({
  needed: 'never',
  point: '处理',
  ask: async (demand: ProjectDemand) => {
    const { dealView } = firstLine(demand);
    const { staffName, staffId } = await handlerOf(demand);
    return form('处理', handlingFields, {
      staffName: staffName ? { label: staffName, value: staffName, staffId } : undefined,
      handlingOpinions: dealView ?? '',
    });
  },
  send: (demand, { staffName, handlingOpinions }) => {
    const { staffId, value } = staffName ?? {};
    return call(vodidiOrder.dealCustomerDemand, withEach(demand, { staffId, staffName: value, dealView: textOf(handlingOpinions) }));
  },
});

interface ConductForm {
  handleResult?: Choice;
  handleDesc?: Choice;
}

const conductFields: FormField<ConductForm>[] = [
  { type: 'input', title: '办理意见', name: 'handleResult', required: true, attr: { numberOfLines: 2, maxLen: 20 } },
  { type: 'input', title: '办理说明', name: 'handleDesc', attr: { numberOfLines: 4, maxLen: 100 } },
];

const conduct = operation({
  needed: 'never',
  point: '办理',
  ask: (demand: ProjectDemand) => {
    const { handleResult, handleDesc } = firstLine(demand);
    return form('办理', conductFields, { handleResult: handleResult ?? '', handleDesc: handleDesc ?? '' });
  },
  send: (demand, { handleResult, handleDesc }) =>
    call(vodidiOrder.handleCustomerDemand, withEach(demand, { handleResult: textOf(handleResult), handleDesc: textOf(handleDesc) })),
});

/** The operation, with the title "修改" if the demand has such an entry already. */
const titled = (work: typeof handle, said: 'dealView' | 'handleResult') => (demand?: ProjectDemand) => [
  demand?.itemDTOS?.[0]?.[said] ? { ...work, title: '修改' } : work,
];

export const handling = titled(handle, 'dealView');
export const conducting = titled(conduct, 'handleResult');
