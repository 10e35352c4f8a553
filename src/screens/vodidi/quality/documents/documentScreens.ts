import { detailOf, listOf } from '@/documents/screens';
import { inspectionDocuments } from './inspectionDocuments';

export const VodidiQualityInspectionDocuments = listOf(inspectionDocuments);
export const VodidiQualityInspectionDocumentsDetail = detailOf(inspectionDocuments);
