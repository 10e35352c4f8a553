import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momQuality } from '@/api/momQuality';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import type { CheckedRow } from './preCheck';

type Stored = string | undefined;

/** The two files of a procedure. Each gives its stored path, if there is one. */
export const procedureFiles = {
  工序图纸: async (row: CheckedRow, page: Page): Promise<Stored> => {
    const { prodLineId, lineNodeId, procedureName, productId, procedureNo } = row;
    const asked = { prodLineId, lineNodeId, procedureName: procedureName ?? '', productId, procedureNo };
    return (await page.read(call(momQuality.getProduceDrawing, asked)))?.produceDrawingUrl;
  },
  工艺卡: async (row: CheckedRow, page: Page): Promise<Stored> => {
    const { prodLineId, procedureName, productId, procedureNo } = row;
    const asked = { prodLineId, procedureName: unit.trim(procedureName), productId, procedureNo };
    return (await page.read(call(momCommon.getOperationInstruction, asked)))?.operationInstructionUrl;
  },
};

export type ProcedureFile = keyof typeof procedureFiles;
