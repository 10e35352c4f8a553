import { detailOf, listOf } from '@/documents/screens';
import { officialApproval, officialHandling, officialSigning } from './officialDocuments';
import { seals } from './seals';

const approval = officialApproval('VodidiControlOfficialApproval');
export const VodidiControlOfficialApproval = listOf(approval);
export const VodidiControlOfficialApprovalDetail = detailOf(approval);

const signing = officialSigning('VodidiControlOfficialSign');
export const VodidiControlOfficialSign = listOf(signing);
export const VodidiControlOfficialSignDetail = detailOf(signing);

const handling = officialHandling('VodidiControlOfficialHandle');
export const VodidiControlOfficialHandle = listOf(handling);
export const VodidiControlOfficialHandleDetail = detailOf(handling);

export const VodidiControlSeal = listOf(seals);
export const VodidiControlSealDetail = detailOf(seals);
