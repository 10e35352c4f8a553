import { detailOf, listOf } from '@/documents/screens';
import { contractApprovals, contractExecution } from './contracts';

export const CrmContractApproval = listOf(contractApprovals);
export const CrmContractApprovalDetail = detailOf(contractApprovals);
export const CrmContractExecution = listOf(contractExecution);
