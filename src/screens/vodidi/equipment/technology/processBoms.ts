import { call, type Change, prepared } from '@/api/endpoint';
import type { ProcessBom, ProcessBomEntry, ProvidedMaterial } from '@/api/records/equipment/processBoms';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { switchPoints } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { byName, stateTabs } from '../kit/stateTabs';
import { ours, ProcessBomDialog, type ProcessBomValues } from './ProcessBomDialog';
import { customerOwner } from '@/documents/owners';

const idOf = ({ processBomId }: ProcessBom) => ({ processBomId });

// What is entered

/**
 * Who provides each material. This company provides the chosen ones; for all others, the list of materials says it. Throws if a chosen
 * material isn't in that list, since it would be left out.
 */
export function providedBy(materials: ProvidedMaterial[], chosen: ProvidedMaterial[]): ProcessBomEntry['items'] {
  const isAmong = (list: ProvidedMaterial[], { productId }: ProvidedMaterial): boolean =>
    list.some((each) => isSame(each.productId, productId));
  if (!chosen.every((material) => isAmong(materials, material))) throw '所选托外物料不在产品的物料清单中，请重新选择';
  return materials.map((material) => ({
    productId: material.productId,
    materialProvideWay: isAmong(chosen, material) ? ours : material.materialProvideWay,
  }));
}

/** Saves a list. Its materials are read again first. Throws what is missing. */
function saving<Given extends object>(
  keep: Change<ProcessBomEntry & Given>,
  { customerName: supplier, productName: product, setMaterial }: ProcessBomValues,
  given: Given,
  page: Page,
) {
  if (!supplier?.value) throw '供应商名称不能为空！ ';
  if (!product?.value) throw '产品信息不能为空！ ';
  const chosen = setMaterial?.value ?? [];
  if (!chosen.length) throw '托外物料设置不能为空！ ';
  const bomId = product.bomId ?? '';
  return prepared(async () => {
    const materials = await page.read(call(vodidiTechnology.listProcessBomMaterial, { bomId }));
    return call(keep, {
      ...given,
      processType: 'ENTRUST',
      bomId,
      customerId: supplier.value,
      customerName: supplier.label ?? '',
      productId: product.value,
      items: providedBy(materials ?? [], chosen),
    });
  });
}

const add = adding({
  point: switchPoints,
  needed: 'never',
  title: '新增',
  ask: () => dialog(ProcessBomDialog, {}),
  send: (values, page) => saving(vodidiTechnology.addNewByProcessBom, values, { moduleId: page.pageId }, page),
});

const edit = editing({
  point: switchPoints,
  needed: 'never',
  title: '修改',
  ask: (bom: ProcessBom) => dialog(ProcessBomDialog, { bom }),
  send: (bom, values, page) => saving(vodidiTechnology.editProcessBom, values, { moduleId: page.pageId, ...idOf(bom) }, page),
});

/** Products that suppliers make for the company, with the materials that each side provides. Orders need a valid list. */
export const processBoms = approvedKind({
  title: '托外加工清单',
  pageId: 2623,
  detailTitle: '详情',
  canReject: true,
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'WAITAPPROVE', 已生效: 'EFFECT', 已失效: 'LOSE' },
    list: vodidiTechnology.processBomPage,
    id: 'processBomId',
    number: 'applyNo',
    approvalType: 'PROCESS_BOM',
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    search: byName('供应商名称', 'customerName'),
    facts: ({ applyNo, productName }) => [
      ['申请单号', applyNo],
      ['加工产品', productName],
    ],
    onDetail: {
      lines: ({ items }) =>
        (items ?? []).map(({ productName, materialProvideWay }) => ({
          productName,
          statusText: materialProvideWay === ours ? '我方提供' : '供应商提供',
        })),
    },
  }),
  stateName: 'status',
  states: { waiting: 'WAITAPPROVE', above: 'WAITAPPROVE', passed: 'EFFECT', failed: 'LOSE' },
  steps: { ...confirmedBySwitch, all: { needed: 'never' }, remove: { point: switchPoints } },
  add,
  edit,
  // The server expects another page's number for the submission.
  submit: ({ processBomId }, { routeParams }) =>
    call(vodidiTechnology.submitProcessBom, { idList: [processBomId], moduleId: routeParams.authorityId || 2622 }),
  cancel: (bom) => call(vodidiTechnology.cancelByProcessBom, idOf(bom)),
  approve: ({ processBomId }, { result, remark }, page) =>
    call(vodidiTechnology.waitSuperiorByProcessBom, {
      processBomId: [processBomId],
      approvalEnum: approvalResult[result],
      approvalRemark: remark,
      moduleId: page.pageId,
    }),
  remove: (bom) => call(vodidiTechnology.deleteByProcessBom, idOf(bom)),
  operations: ({ cancel }) => ({ EFFECT: [cancel] }),
});
