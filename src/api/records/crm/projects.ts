import type { Id } from '../../endpoint';

type Text = string | null;

export type CrmCustomerRole = 'BUYER' | 'STAKEHOLDER';

/** A customer in a project, with whom to ask there. */
export interface CrmProjectCustomer {
  customerId?: Id;
  customerName?: Text;
  customerRole?: CrmCustomerRole;
  staffName?: Text;
  staffPhone?: Text;
  staffRole?: Text;
}

export interface CrmProjectProduct {
  productId?: Id;
  productName?: Text;
  unitName?: Text;
}

export interface ProjectProposal {
  /** Stored path. */
  proposalAddress?: Text;
  /** Of the file. */
  proposalName?: Text;
  /** Of the document, as somebody typed it. */
  proposalNameEdit?: Text;
}

/** A customer's project, as it is entered. */
export interface CrmProjectEntry {
  projectName?: Text;
  departmentId?: Id;
  departmentName?: Text;
  staffId?: Id;
  staffName?: Text;
  staffNo?: Text;
  province?: Text;
  provinceCode?: Text;
  city?: Text;
  cityCode?: Text;
  area?: Text;
  areaCode?: Text;
  address?: Text;
  longitude?: number | null;
  latitude?: number | null;
  demand?: Text;
  projectCustomerList?: CrmProjectCustomer[] | null;
  projectProductList?: CrmProjectProduct[] | null;
  projectProposalList?: ProjectProposal[] | null;
}

export interface CrmProject extends CrmProjectEntry {
  projectId?: Id;
  createDate?: Id | null;
}
