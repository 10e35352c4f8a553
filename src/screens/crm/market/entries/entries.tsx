import { call, prepared } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { ActivityExpenseEntry, ActivityLine, ActivityOrderLine } from '@/api/records/crm/taskEntries';
import type { OrderAim, TaskProject } from '@/api/records/crm/tasks';
import { vodidiFinance } from '@/api/vodidiFinance';
import type { PricedLines } from '@/components/business/PricedLinesDialog';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { pathOf } from '@/components/form/uploads';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { accountKey } from '@/core/accountKey';
import { appStore } from '@/core/store/appStore';
import { type Asked, dialog, form } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { withDepartment } from '@/documents/withDepartment';
import { askForOpportunity, opportunityEntry, type OpportunityForm } from '../opportunities/opportunityForm';
import { taskIdOf, taskOf } from '../tasks/kit';
import type { TaskKind } from '../tasks/taskKinds';
import { departOf, type ExpenseForm, expenseEntry, expenseFields, subjectOf } from './expenseForm';
import { purchaseEntry, type PurchaseForm, requisition } from './goods';
import { leadEntry, leadFields, type LeadForm } from './leadForm';
import { OrderDialog } from './OrderDialog';
import { orderEntry, type OrderForm } from './orderLines';
import { PurchaseDialog } from './PurchaseDialog';
import { UseDialog } from './UseDialog';

/*
 * The records that users add to the tasks of customer relations. The screen's parameters hold the task. Everyone who may see a task may
 * also add records, and finds them in the list below. No message is sent about them.
 */

const recording = { point: '新增', needed: 'never', isSilent: true } as const;

/** The fields by which documents name their activity. */
const activityOf = ({ activityType }: TaskKind, page: Page) => {
  const { activityNo, activityName } = taskOf(page);
  return { activityType, activityNo, activityName };
};

/** Adds a lead from a task. */
export const addLead = (task: TaskKind): Operation<undefined> =>
  adding({
    ...recording,
    ask: () => (asked: Asked<LeadForm>) => (
      <KtDialog<LeadForm> {...asked} title="新增线索信息" list={leadFields(task.source !== 'MARKET_DEVELOPMENT')} />
    ),
    send: (entered: LeadForm, page) =>
      prepared(async () => {
        const lead = leadEntry({ ...entered, providerName: await withDepartment(entered.providerName, page.read) });
        return call(crmCustomerVisit.addClueCustomer, { ...lead, activityId: taskIdOf(page, task), activitySource: task.source });
      }),
  });

/** Adds an order. Some tasks distinguish orders of new and old customers. */
export const addOrder = (task: TaskKind, aim?: OrderAim): Operation<undefined> =>
  adding({
    ...recording,
    ask: (page) =>
      dialog(OrderDialog, { source: task.source, projectId: taskIdOf(page, task), campaignAim: aim, permissions: page.permissions }),
    send: ({ lines, values }: PricedLines<ActivityOrderLine, OrderForm>, page) =>
      call(crmCustomerVisit.addActivityOrder, {
        ...orderEntry(lines, values.customerName, task.source),
        activityId: taskIdOf(page, task),
        ...(aim && { orderType: aim }),
      }),
  });

/** Adds a business opportunity from a marketing activity. */
export const addOpportunity: Operation<undefined> = adding({
  ...recording,
  ask: () => askForOpportunity('新增商机信息'),
  send: (entered: OpportunityForm, page) =>
    call(crmCustomerVisit.addOpportunity, opportunityEntry(entered, taskOf(page).marketingCampaignId)),
});

/** Takes goods from the company's own stock. */
export const takeGoods = (task: TaskKind): Operation<undefined> =>
  adding({
    ...recording,
    ask: ({ permissions }) => dialog(UseDialog, { rel: permissions.perSearchRel }),
    send: (lines: ActivityLine[], page) =>
      call(crmCustomerVisit.savaUseGoods, { ...requisition(lines, task.activityType), ...activityOf(task, page) }),
  });

/** Buys goods for an activity. The form starts with the supplier of the user's last purchase. */
export const buyGoods = (task: TaskKind): Operation<undefined> => {
  let last: { key?: string; supplier?: PurchaseForm['companyName'] } = {};
  return adding({
    ...recording,
    ask: (page) => {
      const key = `${accountKey()}/${taskOf(page).activityNo}`;
      return dialog(PurchaseDialog, {
        permissions: page.permissions,
        supplier: last.key === key ? last.supplier : undefined,
        onSupplier: (supplier) => void (last = { key, supplier }),
      });
    },
    send: ({ lines, values }: PricedLines<ActivityOrderLine, PurchaseForm>, page) =>
      call(crmCustomerVisit.savaSampleBuy, { ...purchaseEntry(lines, values, task.activityType), ...activityOf(task, page) }),
  });
};

/** Claims an expense. */
export const claimExpense = (task: TaskKind): Operation<undefined> =>
  adding({
    ...recording,
    ask:
      ({ read }) =>
      ({ onSubmit, close }: Asked<ActivityExpenseEntry>) => {
        const submit = async (entered: ExpenseForm): Promise<void> => {
          const claim = expenseEntry(entered);
          const depart = await departOf(await withDepartment(entered.staffName, read), read);
          const subject = await subjectOf(entered.costName.value, (subjectName) =>
            read(call(vodidiFinance.findSubjectBySubjectNameAndDepart, { subjectName, depart })),
          );
          onSubmit({ ...claim, ...subject });
        };
        return form<ExpenseForm>('新增费用报销', expenseFields(), { staffName: staffChoice(appStore.getState().account.staffInfo) })({
          onSubmit: (entered) => void waitFor('正在核对费用科目...', () => submit(entered)),
          close,
        });
      },
    send: (claim: ActivityExpenseEntry, page) => call(crmCustomerVisit.savaExpenseReimbursement, { ...claim, ...activityOf(task, page) }),
  });

interface FileForm {
  fileName: Choice;
  imgData?: UploadEntry[];
  blurb?: Choice;
}

const fileFields: FormField<FileForm>[] = [
  { type: 'input', title: '文档名称', name: 'fileName', required: true, attr: { maxLen: 50 } },
  { type: 'upload', title: '上传文件', name: 'imgData', attr: { fileType: 'all', num: 1 } },
  { type: 'input', title: '文档说明', name: 'blurb', attr: { numberOfLines: 4, maxLen: 200 } },
];

/** Adds a document to a market activity. */
export const addFile: Operation<undefined> = adding({
  ...recording,
  ask: () => form<FileForm>('新增', fileFields),
  send: ({ fileName, imgData: [file] = [], blurb }: FileForm, page) =>
    call(crmCustomerVisit.saveActivityFile, {
      fileName: textOf(fileName),
      blurb: textOf(blurb),
      marketingActivityId: taskOf(page).marketActivityId,
      ...(file && { filePath: pathOf(file), fileSize: typeof file === 'string' ? undefined : file.size }),
    }),
});

/** Enters the result of a project. */
export const handleProject = (task: TaskKind): Operation<TaskProject> =>
  operation({
    point: '新增',
    needed: 'never',
    overwrites: true,
    ask: ({ handlingResults }: TaskProject) =>
      form<{ result: Choice }>(
        handlingResults ? '修改' : '办理',
        [{ type: 'input', title: '办理结果', name: 'result', required: true, attr: { numberOfLines: 4, maxLen: 200 } }],
        { result: handlingResults },
      ),
    send: ({ marketActivityUserId }, { result }) =>
      call(crmCustomerVisit.updateByRsultById, { marketActivityUserId, activityType: task.activityType, handlingResults: textOf(result) }),
  });
