import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Documents and films about suppliers, and the papers on the quality of their goods. */
export type SupplierFileType = 'DOCUMENT' | 'VIDEO' | 'CERTIFICATE' | 'INSPECTION_REPORT';

export interface SupplierFile {
  id?: Id;
  name?: string;
  supplierId?: Id;
  supplierName?: string;
  /** Stored path. Papers on quality are found by `sourceId`. */
  fileUrl?: string;
  sourceType?: 'SUPPLIER_INFORMATION_ADD' | 'QUALITY_FILE_CERTIFICATE' | 'QUALITY_FILE_INSPECTION_REPORT';
  sourceId?: Id;
  createDate?: WrittenDate;
}

export interface SupplierFileQuery {
  fileType: SupplierFileType;
  fileName?: string;
  supplierName?: string;
  id?: Id;
  supplierId?: Id;
  startTime?: string;
  endTime?: string;
}
