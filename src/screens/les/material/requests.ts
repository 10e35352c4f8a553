import { call } from '@/api/endpoint';
import { lesNon } from '@/api/lesNon';
import type { DeliveryTarget } from '@/api/records/les/plans';
import type { ReplenishRequest, RequestedMaterial, RequestState } from '@/api/records/les/requests';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { adding, editing, free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { headed } from '../kit/linesBody';
import { urgencies } from '../kit/urgency';
import { placeSearch } from './demandPlans';
import { RequestDialog } from './RequestDialog';
import { type RequestHead, requestOf } from './requestEntry';

const idOf = ({ replenishMaterialId }: ReplenishRequest) => ({ replenishMaterialId });

function facts(request: ReplenishRequest): Fact[] {
  const { processName, urgent, requiredArrivalTimeQuantity: minutes, createUserName, createDate, approvalRemark } = request;
  return [
    ...(processName ? [['工序', processName] satisfies Fact] : []),
    ['紧急程度', urgent && urgencies[urgent]],
    ['要求到达时间', withUnitName(minutes, '分钟')],
    ['申请人', createUserName],
    ['申请时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
    ...(approvalRemark ? [['审批意见', approvalRemark] satisfies Fact] : []),
  ];
}

/** Material that production needs beyond its plans. */
export const replenishRequests = (type: DeliveryTarget) => {
  const inState = (title: string, status: RequestState) =>
    tab<ReplenishRequest>({
      title,
      value: status,
      list: call(lesNon.listReplenishMaterial, { type, status }),
      search: () => placeSearch(type),
      detail: (request) => call(lesNon.getReplenishMaterialById, idOf(request)),
      owner: ({ productionLineName, manufactureSn }) => headed(productionLineName, '制令单号', manufactureSn),
      lines: ({ replenishMaterialItems }) =>
        (replenishMaterialItems ?? []).map(({ materialName, replenishQuantity, unitName }) => ({
          productName: materialName,
          quantity: `${replenishQuantity ?? '-'}${unitName ?? ''}`,
        })),
      facts,
    });
  const title = type === 'PRODUCTION_LINE' ? '产线补料申请' : '工序补料申请';
  return approvedKind({
    title,
    detailTitle: `${title}详情`,
    tabs: [inState('待审批', 'WAIT_AUDIT'), inState('已审批', 'ALREADY_RATIFY'), inState('未通过', 'ALREADY_FAIL')],
    stateName: 'status',
    states: { waiting: 'WAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' },
    add: adding({
      needed: 'never',
      ask: () => dialog(RequestDialog, { type }),
      send: (entered: Entered<RequestHead, RequestedMaterial>) => call(lesNon.saveReplenishMaterial, requestOf(type, entered)),
    }),
    edit: editing({
      needed: 'never',
      stays: false,
      ask: (request: ReplenishRequest) => dialog(RequestDialog, { type, request }),
      send: (request, entered: Entered<RequestHead, RequestedMaterial>) =>
        call(lesNon.updateReplenishMaterial, { ...requestOf(type, entered), ...idOf(request) }),
    }),
    steps: { cancel: free, approve: free, remove: free },
    cancel: (request) => call(lesNon.cancelReplenishMaterial, idOf(request)),
    approve: (request, { next, remark }) =>
      call(lesNon.approvalReplenishMaterial, { ...idOf(request), status: next, approvalRemark: remark }),
    remove: (request) => call(lesNon.deleteReplenishMaterial, idOf(request)),
    operations: ({ cancel, edit, approve }) => ({ WAIT_AUDIT: [cancel, edit, approve], ALREADY_RATIFY: [cancel] }),
  });
};
