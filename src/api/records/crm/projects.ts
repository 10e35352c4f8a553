import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type CrmCustomerRole = 'BUYER' | 'STAKEHOLDER';

/** A customer in a project, and the contact person there. */
export interface CrmProjectCustomer {
  customerId?: Id;
  customerName?: string;
  customerRole?: CrmCustomerRole;
  staffName?: string;
  staffPhone?: string;
  staffRole?: string;
}

export interface CrmProjectProduct {
  productId?: Id;
  productName?: string;
  unitName?: string;
}

export interface ProjectProposal {
  /** Stored path. */
  proposalAddress?: string;
  /** The name of the file. */
  proposalName?: string;
  /** The name of the document, as the user typed it. */
  proposalNameEdit?: string;
}

/** A customer's project, as it is entered. */
export interface CrmProjectEntry {
  projectName?: string;
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  province?: string;
  provinceCode?: string;
  city?: string;
  cityCode?: string;
  area?: string;
  areaCode?: string;
  address?: string;
  longitude?: number;
  latitude?: number;
  demand?: string;
  projectCustomerList?: CrmProjectCustomer[];
  projectProductList?: CrmProjectProduct[];
  projectProposalList?: ProjectProposal[];
}

export interface CrmProject extends CrmProjectEntry {
  projectId?: Id;
  createDate?: WrittenDate;
}
