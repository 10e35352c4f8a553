import { isSame } from '@/core/trees';
import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { SaleSupervisor } from '@/api/records/crm/customers';
import type { Lead, LeadState } from '@/api/records/crm/leads';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { loadRegions, regionNames } from '@/core/regions';
import { form, type Question } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { switchPoints } from '@/components/page/permissions';
import { customerOwner, phoneText, sourceText } from '../kit/CustomerCard';
import { sellerField } from '../kit/customerFields';
import { supervisorLine } from '../tracking/CustomerLines';
import { askForLead, leadOf, type Seller, supervisorOf } from './leadEntry';

const idsOf = ({ companyId, crmCompanyId }: Lead) => ({ companyId, crmCompanyId });

const moving = (title: string, question: string, clueCustomerType: LeadState) =>
  operation({
    point: switchPoints,
    needed: 'never',
    title,
    type: 'white',
    ask: question,
    send: (lead: Lead) => call(crmCustomerVisit.updateClueCustomer, { ...idsOf(lead), clueCustomerType }),
  });

/** Takes up a lead again after it was given up. */
const enabling = (title: string, question: string) =>
  operation({
    point: switchPoints,
    needed: 'never',
    title,
    ask: question,
    send: ({ crmCompanyId }: Lead) => call(crmCompany.startUseClueCustomer, { crmCompanyId }),
  });

interface Assignment {
  manager?: Seller;
  trackDeadline?: Choice;
}

const trackerOf = ({ saleSupervisorDTOS }: Lead) => saleSupervisorDTOS?.find(({ staffStatusEnum }) => staffStatusEnum === 'INCUMBENCY');

/** Who tracks a lead now, as the form holds them. The list may only have their name. */
async function knownTracker(lead: Lead, { read }: Page): Promise<Seller | undefined> {
  const { saleSupervisor: staffName, saleSupervisorId } = trackerOf(lead) ?? {};
  if (!staffName) return undefined;
  const { crmCompanyId } = lead;
  const whole = lead.saleSupervisorId ? lead : await read(call(crmCustomerVisit.getClueCustomerPageDetail, { crmCompanyId }));
  const { saleSupervisor, saleSupervisorId: staffId, saleSupervisorCode: staffNo, saleSupervisorPhone: phone } = whole ?? {};
  const isTheirs = staffId && (saleSupervisorId ? isSame(saleSupervisorId, staffId) : saleSupervisor === staffName);
  return isTheirs ? { label: staffName, value: staffId, staffName, staffId, staffNo, phone } : namedChoice(staffName, undefined);
}

function assignment(title: string, manager?: Seller, days: SaleSupervisor['trackDeadline'] = ''): Question<Assignment> {
  const rows: FormField<Assignment>[] = [
    sellerField(),
    {
      type: 'input',
      title: '跟踪期限',
      name: 'trackDeadline',
      number: { decimals: 0, fault: '跟踪期限请输入正整数' },
      attr: { placeholder: '不填则不限', keyboardType: 'number-pad', maxLen: 4, suffix: '天' },
    },
  ];
  return form(title, rows, { manager, trackDeadline: days === 'null' ? '' : days });
}

/** Assigns a lead to a person who tracks it, for a number of days. */
const assigning = (title: string, ask: (lead: Lead, page: Page) => Question<Assignment> | Promise<Question<Assignment>>) =>
  operation({
    point: '修改',
    needed: 'never',
    title,
    ask,
    send: (lead, { manager, trackDeadline }) => {
      const days = textOf(trackDeadline);
      const deadline = days ? Number(days) : null;
      return call(crmCustomerVisit.updateClueCustomer, {
        ...idsOf(lead),
        ...supervisorOf(manager),
        clueCustomerType: 'TRACKING',
        trackDeadline: deadline,
      });
    },
  });

const search = (clueCustomerType: LeadState) => () => {
  const inState = () => ({ clueCustomerType });
  const names = choices(crmCustomerVisit.getClueCustomerListDown, 'companyName', 'companyId', inState);
  const people = choices(crmCustomerVisit.getClueAddPeopleListDown, 'addPeople', 'addPeopleId', inState);
  return [choiceField('客户名称', 'companyName', 'companyName', names), choiceField('添加人', 'addPeople', 'addPeople', people)];
};

export const placeOf = ({ province, city, area, address }: Lead): string => [...regionNames(province, city, area), address].join('');

const inState = (title: string, state: LeadState, operations: Operation<Lead>[]) =>
  tab<Lead>({
    title,
    value: state,
    operations,
    list: call(crmCustomerVisit.getClueCustomerPageList, { clueCustomerType: state }),
    search: search(state),
    searchNames: { companyName: 'companyId', addPeople: 'addPeopleId' },
    detail: noDetail,
    owner: customerOwner,
    facts: (lead) => [
      ['联系人', lead.concatName],
      ['联系方式', phoneText(lead.phone)],
      ...(lead.saleSupervisorDTOS?.length ? [supervisorLine(lead)] : []),
      ['来源', sourceText(lead)],
      ['地址', placeOf(lead)],
      ['添加人', lead.addPeople],
    ],
  });

// The server takes the same request again when a colleague was faster, and the lead would change hands without a word.
const assign: Operation<Lead> = { ...assigning('分配', () => assignment('分配')), isVerdict: true };

const reassign: Operation<Lead> = {
  ...assigning('变更', async (lead, page) => assignment('变更', await knownTracker(lead, page), trackerOf(lead)?.trackDeadline)),
  overwrites: true,
};

/** Companies and people who may become customers, grouped by state. */
export const leads: Kind<Lead> = {
  title: '线索客户',
  prepare: () => loadRegions(),
  add: adding({ needed: 'never', ask: () => askForLead(), send: (entered) => call(crmCustomerVisit.addClueCustomer, leadOf(entered)) }),
  tabs: [
    inState('待分配', 'TO_BE_ASSIGNED', [moving('非需', '您确认是非需客户吗', 'NO_NEEDED_CUSTOMER'), assign]),
    inState('跟踪中', 'TRACKING', [moving('终止', '您确定终止吗', 'TERMINATED'), reassign]),
    inState('已终止', 'TERMINATED', [enabling('启用', '您确定启用吗')]),
    inState('非需客户', 'NO_NEEDED_CUSTOMER', [enabling('调整', '您确定调整为线索客户吗?')]),
  ],
};
