import { call } from '@/api/endpoint';
import type { ProductionLine, ProductionLineState } from '@/api/records/production/lines';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { LineDialog } from './LineDialog';
import { lineBody } from './lineEntry';

const idOf = ({ productionLineId }: ProductionLine) => ({ productionLineId });
const idsOf = ({ productionLineId }: ProductionLine) => ({ idList: [productionLineId] });

const askLine = async ({ read }: Page, given?: ProductionLine) => {
  const tree = await read(call(vodidiHuman.selectDepartmentListByType, { departmentPropertyEnum: 'product' }));
  return dialog(LineDialog, { tree: tree ?? [], given });
};

const add = adding({
  needed: 'never',
  ask: (page) => askLine(page),
  send: (entry, { pageId }) => call(vodidiProduction.productionLineAdd, { ...lineBody(entry), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  ask: (line: ProductionLine, page) => askLine(page, line),
  send: (line, entry, { pageId, isDetail }) => {
    const { approvalStatus, businessTime } = line;
    const body = { ...lineBody(entry, line), ...idOf(line), moduleId: pageId };
    return approvalStatus === 'ALREADY_RATIFY' && !isDetail
      ? call(vodidiProduction.productionLineUpdateGroup, { ...body, approvalStatus, businessTime })
      : call(vodidiProduction.productionLineUpdate, body);
  },
});

const search: FormField[] = [{ type: 'input', title: '生产线名称', name: 'productionLineName' }];

const facts = ({ productionLineName, productionClassifyName, productionCapacity, capacityUnit, groups }: ProductionLine): Fact[] => [
  ['生产线名称', productionLineName],
  ['生产分类', productionClassifyName],
  ['产能', productionCapacity ? `${productionCapacity}${capacityUnit ?? ''}` : ''],
  ['班组', (groups ?? []).map(({ groupName }) => groupName).join('、')],
];

const inState = (title: string, state: ProductionLineState) =>
  tab<ProductionLine>({
    title,
    value: state,
    list: call(vodidiProduction.productionLineList, { approvalStatus: state }),
    detail: ({ productionLineId, billNo, dispatchNo }) =>
      call(vodidiProduction.productionLineDetail, { productionLineId, billNo: billNo ?? dispatchNo }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'PRODUCTION_LINE' }),
    search: () => search,
    facts,
    onDetail: {
      facts: (line) => [
        ...facts(line),
        ['关联设备', (line.devices ?? []).map(({ deviceName, deviceNum }) => `${deviceName ?? ''} ${deviceNum ?? ''}`).join('\n')],
      ],
    },
  });

/** The company's production lines, with their class of goods, teams and devices. */
export const productionLines = approvedKind({
  title: '生产线',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT_AUDIT'),
    inState('已生效', 'ALREADY_RATIFY'),
    inState('已失效', 'ALREADY_FAIL'),
  ],
  stateName: 'approvalStatus',
  states: { waiting: 'WAIT_AUDIT', above: 'WAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' },
  canReject: true,
  steps: { ...confirmedBySwitch, all: { needed: 'never' } },
  add,
  edit,
  submit: (line, { pageId }) => call(vodidiProduction.productionLineSubmit, { ...idsOf(line), moduleId: pageId }),
  cancel: (line) => call(vodidiProduction.productionLineCancel, idOf(line)),
  approve: (line, { result, remark }) =>
    call(vodidiProduction.productionLineApprovalNew, { ...idsOf(line), approvalResult: approvalResult[result], approvalRemark: remark }),
  remove: (line) => call(vodidiProduction.productionLineDelete, idOf(line)),
  operations: ({ cancel }) => ({ ALREADY_RATIFY: [cancel, edit] }),
});
