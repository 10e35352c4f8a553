import type { ProcedureTooling, UsedTooling } from '@/api/records/mom/inspections';

/** The pieces of a procedure's tools. If a tool has only one piece, that piece was used. */
export const piecesOf = (toolings: ProcedureTooling[] | undefined): UsedTooling[] =>
  (toolings ?? []).flatMap(({ toolingNoList, ...tooling }): UsedTooling[] => {
    const numbers = (toolingNoList ?? []).flatMap((number) => number || []);
    if (!numbers.length) return [{ ...tooling, toolingNo: '', usedState: 'TO_BE_USED' }];
    return numbers.map((toolingNo) => ({ ...tooling, toolingNo, usedState: numbers.length > 1 ? 'TO_BE_USED' : 'USED' }));
  });

export const isUsed = ({ usedState }: UsedTooling): boolean => usedState === 'USED';
