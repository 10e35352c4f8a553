import type { ProjectKind } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';

/** The settings in which projects for services and projects for products differ. Their screens are the same. */
export interface ProjectSide extends ProjectKind {
  /** The name in titles. */
  name: '服务项目' | '产品项目';
  bookTitle: string;
  /** The server's number of the page on which documents are submitted. */
  documentPageId: number;
  /** Products may be changed or designed for a project, and become orders of their own. */
  isDesigned: boolean;

  /** Projects of the pool for which one can apply. */
  poolNames: typeof vodidiSale.getProjectNameDown;
  /** The products that a project of the pool needs, and those that a customer may have. */
  neededProducts: typeof vodidiSale.getProjectProductDown;
  products: typeof vodidiSale.getProjectProductPolicyStaff;
  create: typeof vodidiSale.saveApply;
  update: typeof vodidiSale.updateApply;
  approve: typeof vodidiSale.projectApplyApprove;
  quotes: typeof vodidiSale.getPrice;
  quote: typeof vodidiSale.savePrice;
}

export const serviceProjects: ProjectSide = {
  projectManageType: 'SERVICE_PROJECT',
  name: '服务项目',
  bookTitle: '服务项目立项申请书',
  documentPageId: 6550,
  isDesigned: false,
  poolNames: vodidiSale.getProjectNameDown,
  neededProducts: vodidiSale.getProjectProductDown,
  products: vodidiSale.getProjectProductPolicyStaff,
  create: vodidiSale.saveApply,
  update: vodidiSale.updateApply,
  approve: vodidiSale.projectApplyApprove,
  quotes: vodidiSale.getPrice,
  quote: vodidiSale.savePrice,
};

export const productProjects: ProjectSide = {
  projectManageType: 'PRODUCT_PROJECT',
  name: '产品项目',
  bookTitle: '产品销售项目立项申请书',
  documentPageId: 5932,
  isDesigned: true,
  poolNames: vodidiSale.getNameDown,
  neededProducts: vodidiSale.getProductDown,
  products: vodidiSale.getMrpProductPolicyStaff,
  create: vodidiSale.projectSaveApply,
  update: vodidiSale.projectUpdateApply,
  approve: vodidiSale.projectProjectApplyApprove,
  quotes: vodidiSale.getProjectPrice,
  quote: vodidiSale.projectSavePrice,
};
