import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { dialog } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { checkHeadTail } from '../../kit/headTail';
import { reported, reportList, reportTab, waitingForReport, waitingOnLine } from '../lists/reportTabs';
import { CharacterDialog } from './CharacterDialog';
import { PackageDialog } from './PackageDialog';
import { PackedItems } from './PackedItems';

/** Nobody must act on outdated rows. */
const paging = { ...reportList.paging, dropsRows: true };

const reportPackages = operation({
  point: '查询',
  needed: 'never',
  title: '报产',
  ask: (row: LineProcedureRow, page) => dialog(PackageDialog, { row, page }),
});

const byCode = { characterCodeState: 'NO' } as const;

/** Reports packages by their own codes. */
export const packageCodes: Kind<LineProcedureRow> = {
  ...reportList,
  paging,
  title: '包装码报产',
  tabs: [
    reportTab('WAIT_TIP', waitingForReport(byCode), { operations: [reportPackages] }),
    reportTab('WAIT_PROD', waitingOnLine(byCode)),
    reportTab('HAS_TIP', reported(byCode)),
    reportTab('AlREADY_CLOSED', call(momProduction.getreportCharacterPageReport, byCode)),
  ],
};

const reportPieces = operation({
  point: '查询',
  needed: 'never',
  title: '报产',
  ask: async (row: LineProcedureRow, page) => {
    await checkHeadTail(row, page);
    return dialog(CharacterDialog, { row, page });
  },
});

const view = operation({
  point: '查询',
  needed: 'never',
  title: '查看',
  type: 'white',
  changesNothing: true,
  ask: async ({ id }: LineProcedureRow, page) => {
    const items = await page.read(call(momProduction.getCharacterPageReportItemByCharacter, { id }));
    if (!items?.length) throw '暂无包装记录';
    return dialog(PackedItems, { items });
  },
});

const byCharacter = { characterCodeState: 'YES' } as const;

/** Reports packages by the codes of their first and last pieces. */
export const characterCodes: Kind<LineProcedureRow> = {
  ...reportList,
  paging,
  title: '字符码包装报产',
  tabs: [
    reportTab('WAIT_TIP', waitingForReport(byCharacter), { operations: [reportPieces] }),
    reportTab('WAIT_PROD', waitingOnLine(byCharacter)),
    reportTab('HAS_TIP', reported(byCharacter)),
    reportTab('AlREADY_CLOSED', call(momProduction.getcharacterCharacterPageReport, byCharacter), { operations: [view] }),
  ],
};
