import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

type Text = string | null;

/** Papers that trading partners share. */
interface SharedFile {
  /** Stored path, under either name. */
  path?: Text;
  wordPath?: Text;
}

/** A certificate or an inspection report of goods that were delivered. */
export interface QualityFile extends ProductNames {
  specificationsName?: Text;
  businessType?: 'SIGN_CERTIFICATE' | 'SIGN_FACTORY_SHEET' | null;
  orderNo?: Text;
  /** The supplier, who signed it. */
  customerName?: Text;
  /** By which the inspectors find the file. */
  certificateId?: Id;
}

export interface ContractFile extends SharedFile {
  contractName?: Text;
  contractNoDetailDTOS?: { orderNo?: Text }[] | null;
  supplierName?: Text;
  contractType?: Text;
}

export type MaterialType = 'DOCUMENT' | 'VIDEO';

/** What helps to sell goods. */
export interface SaleMaterial extends SharedFile {
  materialName?: Text;
  companyName?: Text;
  createDate?: string | number | null;
}

export interface SaleMaterialQuery {
  approveStatus: 'ALREADY_APPLY';
  materialType: MaterialType;
  materialName?: string;
}

/** What is kept about a customer. */
export interface CustomerFile extends SaleMaterial {
  enterpriseId?: Id;
  enterpriseName?: Text;
}

export interface CustomerFileQuery {
  fileType: MaterialType;
  enterpriseId?: Id;
  customerName?: string;
  startTime?: string;
  endTime?: string;
}
