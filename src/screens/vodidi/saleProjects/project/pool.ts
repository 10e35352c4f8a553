/*
 * Describes the project pool of one side as a Kind with two tabs, split by whether a project has
 * been applied for. Adding and editing open the same dialog, and poolProjectEntry turns what it
 * hands over into the request. The lists have no detail, so the card itself shows the products,
 * the customers and the address.
 */
import { call } from '@/api/endpoint';
import type { PoolProject } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import { periodField } from '@/components/form/periodField';
import { getUnitName } from '@/core/productTexts';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, deleting, editing } from '@/documents/usual';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { addressParts } from '@/core/regions';
import { companyField } from './choiceFields';
import { PoolProjectDialog } from './PoolProjectDialog';
import { poolProjectEntry, quantityText, roleName } from './poolProject';
import type { ProjectSide } from './sides';

/** Projects that may be carried out one day. Somebody applies for one of them, and it leaves the pool. */
export function poolOf(side: ProjectSide): Kind {
  const { projectManageType, name } = side;

  const add = adding({
    needed: 'never',
    ask: () => dialog(PoolProjectDialog, { side }),
    // The entry is built before the call is made. If customers, products or the other demand are
    // missing, poolProjectEntry throws and no request is formed. The same goes for edit.
    send: (entered) => call(vodidiSale.saveProjectPool, { projectManageType, ...poolProjectEntry(entered) }),
  });

  const edit = editing({
    needed: 'never',
    // Passing the project is what sets editing apart from adding, where the dialog gets only the
    // side.
    ask: (project: PoolProject) => dialog(PoolProjectDialog, { side, project }),
    send: ({ projectPoolId }, entered) =>
      call(vodidiSale.updateProjectPool, { projectManageType, projectPoolId, ...poolProjectEntry(entered) }),
  });

  // The usual deletion comes first in the object, so the settings after it replace its own.
  const remove = operation({
    ...deleting,
    needed: 'never',
    type: 'white',
    send: ({ projectPoolId }: PoolProject) => call(vodidiSale.deleteProjectPool, { ids: [projectPoolId] }),
  });

  // applyFlag filters the list and also decides on the operations: a project that has been applied
  // for can be neither edited nor removed here.
  const inPool = (title: string, applyFlag: boolean) =>
    tab<PoolProject>({
      title,
      list: call(vodidiSale.getProjectPoolPage, { projectManageType, applyFlag }),
      search: () => [{ type: 'input', title: '项目名称', name: 'projectName' }, companyField('customerId'), periodField],
      detail: noDetail,
      owner: ({ customerName, createDate }) => ({ company: { name: customerName, date: unit.formatDate(createDate) } }),
      caption: ({ projectName, approveNo }) => ({ left: projectName ?? '', right: approveNo ?? '' }),
      // The product name takes the place of className, which is kept only if there is no product
      // name. The quantity becomes text with its unit, so 3 and 件 give 3件.
      lines: ({ poolProductDTOS }) =>
        (poolProductDTOS ?? []).map((need) => ({
          ...need,
          className: need.productName ?? need.className,
          quantity: quantityText(need.quantity, getUnitName(need)),
        })),
      // Each customer gets a row of its own, titled with the role, such as 购买者 for PURCHASER, or
      // 客户 if the role has no label. The parts of the address are joined without a separator.
      facts: ({ departmentName, managerName, managerCode, province, city, area, addressDetail, poolCustomerDTOS, otherDemand }) => [
        ['项目经理', unit.getFormatShowName([departmentName, staffLabel({ staffName: managerName, staffNo: managerCode })])],
        ['项目地址', addressParts(province, city, area, addressDetail).join('')],
        ...(poolCustomerDTOS ?? []).map(({ customerRole, customerName, liaisonMan, phone }): [string, string] => [
          roleName(customerRole) || '客户',
          unit.getFormatShowName([customerName, liaisonMan, phone]),
        ]),
        ['其他需求', otherDemand],
      ],
      operations: applyFlag ? [] : [remove, edit],
    });

  return { title: `${name}池`, add, tabs: [inPool('待立项', false), inPool('已立项', true)] };
}
