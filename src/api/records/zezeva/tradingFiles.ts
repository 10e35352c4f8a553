import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

/** Files that trading partners share. */
interface SharedFile {
  /** The stored path. The server has two names for it. */
  path?: string;
  wordPath?: string;
}

/** A certificate or an inspection report of goods that were delivered. */
export interface QualityFile extends ProductNames {
  specificationsName?: string;
  businessType?: 'SIGN_CERTIFICATE' | 'SIGN_FACTORY_SHEET';
  orderNo?: string;
  /** The supplier, who signed it. */
  customerName?: string;
  /** The id by which the inspectors find the file. */
  certificateId?: Id;
}

export interface ContractFile extends SharedFile {
  contractName?: string;
  contractNoDetailDTOS?: { orderNo?: string }[];
  supplierName?: string;
  contractType?: string;
}

export type MaterialType = 'DOCUMENT' | 'VIDEO';

/** A file that helps to sell goods. */
export interface SaleMaterial extends SharedFile {
  materialName?: string;
  companyName?: string;
  createDate?: WrittenDate;
}

export interface SaleMaterialQuery {
  approveStatus: 'ALREADY_APPLY';
  materialType: MaterialType;
  materialName?: string;
}

/** A file about a customer. */
export interface CustomerFile extends SaleMaterial {
  enterpriseId?: Id;
  enterpriseName?: string;
}

export interface CustomerFileQuery {
  fileType: MaterialType;
  enterpriseId?: Id;
  customerName?: string;
  startTime?: string;
  endTime?: string;
}
