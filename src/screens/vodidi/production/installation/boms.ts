import { call } from '@/api/endpoint';
import type { InstallBom } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { shownQuantity } from '@/vocabulary/quantities';
import { BomDialog } from './BomDialog';
import { billStates, billTabs, installRules, billFacts, submission, verdictBody } from './installBills';
import { bomBody, bomEntry } from './materials';

const idOf = ({ installBomId }: InstallBom) => ({ installBomId });
const idsOf = ({ installBomId }: InstallBom) => ({ installBomIdList: [installBomId] });

const add = adding({
  needed: 'never',
  ask: () => dialog(BomDialog, { title: '新增' }),
  send: (entry, { pageId: moduleId }) => call(vodidiProduction.bomAdd, { ...bomBody(entry), moduleId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (bom: InstallBom) => dialog(BomDialog, { title: '修改', given: bomEntry(bom) }),
  send: (bom, entry, { pageId: moduleId }) => call(vodidiProduction.bomEdit, { ...bomBody(entry), ...idOf(bom), moduleId }),
});

/** The materials to install the products of customers' projects. */
export const boms = approvedKind({
  ...installRules,
  title: '安装材料清单',
  tabs: billTabs({
    approvalType: 'INSTALL_BOM',
    list: vodidiProduction.bomPage,
    idOf,
    lines: ({ installBomItemList }) =>
      (installBomItemList ?? []).map(({ productName, dosage, dosageUnitName }) => ({
        productName,
        quantityLabel: '用量 ',
        quantity: shownQuantity(dosage, dosageUnitName),
      })),
    facts: (bom) => [...billFacts(bom), ['产品名称', bom.productName]],
  }),
  stateName: 'status',
  states: billStates,
  add,
  edit,
  submit: ({ installBomId }, { pageId }) => call(vodidiProduction.bomSubmit, submission(installBomId, pageId)),
  cancel: (bom) => call(vodidiProduction.bomCancel, idOf(bom)),
  approve: (bom, verdict) => call(vodidiProduction.bomApprove, { ...verdictBody(verdict), ...idsOf(bom) }),
  remove: (bom) => call(vodidiProduction.bomDelete, idsOf(bom)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});
