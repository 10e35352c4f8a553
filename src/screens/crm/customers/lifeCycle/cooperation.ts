import type { WrittenDate } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { LifeStage } from '@/api/records/crm/customers';
import type { ExpectationGroup, Interaction, InteractionEntry, SuccessChance } from '@/api/records/crm/lifeCycle';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { labelOf, namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { type ExpectationLine, expectationsOf, refusePast } from './definitions';
import { ExpectationDialog } from './ExpectationDialog';
import { openedFor, totalWithName } from './openedFor';

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');

/** Two tabs, for open and for finished records. */
const progress = <Row>(
  titles: [open: string, done: string],
  shared: Omit<Tab<Row>, 'title' | 'detail'>,
  own: [Partial<Tab<Row>>, Partial<Tab<Row>>],
) =>
  titles.map((title, state) => {
    const list = (page: Page) => {
      const { method, body } = typeof shared.list === 'function' ? shared.list(page) : shared.list;
      return { method, body: { ...body, customerId: openedFor(page).companyId, state } };
    };
    return tab<Row>({ ...shared, title, value: String(state), list, total: totalWithName, detail: noDetail, ...own[state] });
  });

// Expectations of new customers

const addExpectations = adding({
  needed: 'never',
  ask: () => dialog(ExpectationDialog, { title: '新增' }),
  send: (lines: ExpectationLine[], page) => {
    const { companyId: customerId, companyName } = openedFor(page);
    return call(crmCompany.addCustomerExpectationInfo, { customerExpectationDTOS: expectationsOf(lines, { customerId, companyName }) });
  },
});

const changeExpectations = editing({
  needed: 'never',
  ask: ({ customerExpectationDTOS }: ExpectationGroup) =>
    dialog(ExpectationDialog, { title: '修改', given: customerExpectationDTOS ?? [] }),
  send: (group, lines: ExpectationLine[]) => {
    const customerId = group.crmCompanyId ?? group.customerId ?? '';
    return call(crmCompany.modifyCustomerExpectationInfo, {
      customerExpectationDTOS: expectationsOf(lines, { ...group, customerId }),
      customerId,
      operateFlag: group.operateFlag ?? group.crmCompanyId ?? '',
    });
  },
});

interface ImprovementValues {
  expectInfo?: Choice;
}

const improve = (title: '提升' | '修改') =>
  operation({
    point: '新增',
    needed: 'never',
    title,
    overwrites: title === '修改',
    ask: ({ improveMethod }: ExpectationGroup) =>
      form<ImprovementValues>(
        title,
        [{ type: 'input', title: '提升方法', name: 'expectInfo', required: true, attr: { numberOfLines: 3, maxLen: 200 } }],
        title === '修改' ? { expectInfo: improveMethod } : {},
      ),
    send: ({ operateFlag, crmCompanyId }, { expectInfo }: ImprovementValues) =>
      call(crmCompany.improveCustomerExpectation, { operateFlag: operateFlag ?? crmCompanyId, improveMethod: textOf(expectInfo) }),
  });

export const expectations: Kind<ExpectationGroup> = {
  title: '客户期望',
  tabs: progress<ExpectationGroup>(
    ['待提升', '已提升'],
    {
      list: call(crmCompany.getCustomerExpectationForPage, { state: 0 }),
      caption: ({ createDate }) => ({ left: day(createDate) }),
      facts: ({ customerExpectationDTOS, improveMethod }) => [
        ...(customerExpectationDTOS ?? []).map(({ expectationType, expectationInfo }): Fact => [
          expectationType || '客户期望',
          expectationInfo,
        ]),
        ...(improveMethod ? [['提升方法', improveMethod] satisfies Fact] : []),
      ],
    },
    [{ add: addExpectations, operations: [improve('提升'), changeExpectations] }, { operations: [improve('修改')] }],
  ),
};

// Chances to win a customer, or to keep one

const uses = [
  { label: '促成订单', value: 'PROMOTE_ORDER' },
  { label: '扩大品类', value: 'EXTEND_CATEGORY' },
  { label: '提升份额', value: 'RAISE_SHARE' },
  { label: '其他', value: 'OTHER' },
];

interface ChanceValues {
  chanceName?: Choice;
  chanceInfo?: Choice;
}

interface UseValues {
  type?: Choice;
  info?: Choice;
}

const chanceRows: FormField<ChanceValues>[] = [
  { type: 'input', title: '机会名称', name: 'chanceName', required: true, attr: { maxLen: 30 } },
  { type: 'input', title: '机会说明', name: 'chanceInfo', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
];

const useRows: FormField<UseValues>[] = [
  { type: 'picker', title: '利用类型', name: 'type', required: true, attr: { items: uses } },
  { type: 'input', title: '利用方法', name: 'info', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
];

const entered = ({ chanceName, chanceInfo }: ChanceValues) => ({ chanceName: textOf(chanceName), explanation: textOf(chanceInfo) });

function chancesOf(customerLifeStatus: LifeStage): Kind<SuccessChance> {
  const add = adding({
    needed: 'never',
    ask: () => form<ChanceValues>('新增', chanceRows),
    send: (values: ChanceValues, page) =>
      call(crmCompany.addSuccessChanceInfo, { customerId: openedFor(page).companyId, customerLifeStatus, ...entered(values) }),
  });
  const change = editing({
    needed: 'never',
    ask: ({ chanceName, explanation }: SuccessChance) => form<ChanceValues>('修改', chanceRows, { chanceName, chanceInfo: explanation }),
    send: ({ id, crmCompanyId: customerId }, values: ChanceValues) =>
      call(crmCompany.updateSuccessChanceInfo, { id, customerId, customerLifeStatus, ...entered(values) }),
  });
  const makeUse = (title: '利用' | '修改') =>
    operation({
      point: '新增',
      needed: 'never',
      title,
      ask: ({ utilizationType, utilizationMethod }: SuccessChance) =>
        form<UseValues>(title, useRows, title === '修改' ? { type: utilizationType, info: utilizationMethod } : {}),
      send: ({ id, crmCompanyId: customerId, chanceName, explanation }, { type, info }: UseValues) =>
        call(crmCompany.updateSuccessChanceInfo, {
          id,
          customerId,
          customerLifeStatus,
          chanceName,
          explanation,
          utilizationType: type?.value,
          utilizationMethod: textOf(info),
        }),
    });
  const facts = ({ chanceName, explanation }: SuccessChance): Fact[] => [
    ['机会名称', chanceName],
    ['机会说明', explanation],
  ];
  return {
    title: '成功机会',
    tabs: progress<SuccessChance>(
      ['待利用', '已利用'],
      {
        list: call(crmCompany.getSuccessChanceForPage, { state: 0, customerLifeStatus }),
        caption: ({ createDate }) => ({ left: day(createDate) }),
        facts,
      },
      [
        { add, operations: [makeUse('利用'), change] },
        {
          facts: (chance) => [
            ...facts(chance),
            ['利用类型', labelOf(uses, chance.utilizationType) || chance.utilizationType],
            ['利用方法', chance.utilizationMethod],
          ],
          operations: [makeUse('修改')],
        },
      ],
    ),
  };
}

export const earlyChances = chancesOf('EARLY_DEVELOPMENT_CUSTOMER');
export const stableChances = chancesOf('STABLE_COOPERATIVE_CUSTOMER');
export const strategyChances = chancesOf('STRATEGIC_COOPERATION_CUSTOMER');

// Keeping in touch with the managers of a customer

interface PlanValues {
  leaderName?: Choice;
  activityPlan?: Choice;
}

const planRows = (customerId: string | undefined): FormField<PlanValues>[] => {
  const leaders = choices(crmCompany.pageQueryExchangesCustomerLeader, 'leaderName', 'leaderId', { ...(customerId && { customerId }) });
  return [
    { ...choiceField('客户高层', 'leaderName', 'leaderName', leaders), required: true },
    { type: 'input', title: '活动计划', name: 'activityPlan', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
  ];
};

const planOf = ({ leaderName, activityPlan }: PlanValues): InteractionEntry => ({
  leaderId: leaderName?.value,
  leaderName: leaderName?.label,
  activityPlan: textOf(activityPlan),
});

const addPlan = adding({
  needed: 'never',
  ask: (page) => form<PlanValues>('新增', planRows(openedFor(page).companyId)),
  send: (values: PlanValues, page) =>
    call(crmCompany.saveExecutiveInteractionInfo, { customerId: openedFor(page).companyId, ...planOf(values) }),
});

const changePlan = editing({
  needed: 'never',
  ask: ({ crmCompanyId, leaderName, leaderId, activityPlan }: Interaction) =>
    form<PlanValues>('修改', planRows(crmCompanyId), { leaderName: namedChoice(leaderName, leaderId), activityPlan }),
  send: ({ id, crmCompanyId: customerId }, values: PlanValues, { permissions }) =>
    call(crmCompany.modifyExecutiveInteractionInfo, withRel({ id, customerId, ...planOf(values) }, permissions.perAddRel)),
});

export interface ContactValues {
  contactStartTime?: Choice;
  contactPerson?: Chosen<StaffRecord>;
  contactResult?: Choice;
}

/** An interaction as it is sent. A past one can be corrected, but no interaction can be moved into the past. */
export function contactOf(interaction: Interaction, { contactStartTime, contactPerson, contactResult }: ContactValues): InteractionEntry {
  const { id, crmCompanyId: customerId } = interaction;
  const date: string = contactStartTime?.value;
  if (date !== unit.formatDate(interaction.contactStartTime)) refusePast(date);
  return {
    id,
    customerId,
    contactStartTime: date,
    contactResult: textOf(contactResult),
    contactPerson: contactPerson?.staffName ?? interaction.contactPerson,
  };
}

const keepInTouch = (title: '交往' | '修改') =>
  operation({
    point: '新增',
    needed: 'never',
    title,
    ask: ({ departId, contactStartTime, contactPerson, contactResult }: Interaction) => {
      const from = call(vodidiHuman.getAllStaffByDepartmentId, departId ? { departmentId: departId } : {});
      const rows: FormField<ContactValues>[] = [
        { type: 'date', title: '开始时间', name: 'contactStartTime', required: true },
        staffField('交往人', 'contactPerson', { from }),
        { type: 'input', title: '交往结果', name: 'contactResult', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
      ];
      return form(title, rows, title === '修改' ? { contactStartTime, contactPerson: knownText(contactPerson), contactResult } : {});
    },
    send: (interaction, values: ContactValues) => call(crmCompany.modifyExecutiveInteractionInfo, contactOf(interaction, values)),
  });

const planFacts = ({ leaderName, activityPlan }: Interaction): Fact[] => [
  ['客户高层', leaderName],
  ['活动计划', activityPlan],
];

export const interactions: Kind<Interaction> = {
  title: '高层交往',
  tabs: progress<Interaction>(
    ['待交往', '已交往'],
    {
      list: call(crmCompany.getExecutiveInteractionForPage, { state: 0, customerLifeStatus: 'STABLE_COOPERATIVE_CUSTOMER' }),
      caption: ({ createDate }) => ({ left: day(createDate) }),
      facts: planFacts,
    },
    [
      { add: addPlan, operations: [keepInTouch('交往'), changePlan] },
      {
        facts: (interaction) => [
          ...planFacts(interaction),
          ['开始时间', unit.formatDate(interaction.contactStartTime)],
          ['交往人', interaction.contactPerson],
          ['交往结果', interaction.contactResult],
        ],
        operations: [keepInTouch('修改')],
      },
    ],
  ),
};
