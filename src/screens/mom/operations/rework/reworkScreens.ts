import { listOf } from '@/documents/screens';
import { lineRework, procedureRework } from './defectRework';

export const MomProductionLineRework = listOf(lineRework);
export const MomProductionProcedureRework = listOf(procedureRework);
