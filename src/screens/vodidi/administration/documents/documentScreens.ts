import { detailOf, listOf } from '@/documents/screens';
import { codeRules } from './codeRules';
import { documents } from './documents';

export const VodidiControlDocumentManagement = listOf(documents);
export const VodidiControlDocumentManagementDetail = detailOf(documents);
export const VodidiControlCodeRule = listOf(codeRules);
export const VodidiControlCodeRuleDetail = detailOf(codeRules);
