/*
 * Lists the pages of the group-company area and turns them into a two-level menu. `menuTables`
 * also takes the raw table, so an edit here reaches both the menu and the lookup of pages by
 * route.
 */
import { type MenuTable, menuTree } from './menu';

/** The common business of a group of companies. */
export const group: MenuTable = {
  firstId: 2_300_000,
  name: '集团管理',
  groups: {
    集团购销: [
      ['集团销售', 'GroupManagerSale', 'order'],
      ['集团采购', 'GroupPurchase', 'cart'],
      ['集中采购分配', 'GroupCentralizedDistribute', 'split', '停启用'],
      ['采购待分配', 'GroupCentralizedDistAssign', 'task', '停启用', { state: { tabValue: 'TO_BE_ALLOCATED' } }],
      ['采购待审批', 'GroupCentralizedDistPending', 'clock', '停启用', { state: { tabValue: 'PENDING_APPROVAL' } }],
      ['已采购', 'GroupCentralizedDistPurchased', 'report-success', '', { state: { tabValue: 'EFFECTIVE' } }],
    ],
    集团审批: [
      ['销售审批', 'GroupGmSalesApproval', 'order'],
      ['采购审批', 'GroupGmPurchaseApproval', 'cart'],
      ['付款审批', 'GroupGmPaymentApproval', 'finance-payable'],
      ['项目审批', 'GroupGmProjectApproval', 'project'],
      ['融资审批', 'GroupGmFinancingApproval', 'finance-bank'],
      ['投资审批', 'GroupGmInvestApproval', 'invest'],
    ],
    公文文档: [
      ['公文审批', 'GroupOfficialApproval', 'approval', '停启用'],
      ['公文签发', 'GroupOfficialSign', 'signature', '停启用'],
      ['公文办理', 'GroupOfficialHandle', 'document'],
      ['公文查阅', 'GroupOfficialDocument', 'archive', '', { state: { _sourceType: 'Gm' } }],
      ['文档工作台', 'GroupDocumentWorkbench', 'my-doc'],
    ],
  },
};

/**
 * Group ids follow position: 集团购销 gets 2_301_000, 集团审批 2_302_000. Inserting a group above another
 * therefore shifts the later ids and their `/menu/…` paths. The '' before a `state` only fills the
 * operations slot.
 */
export const groupMenu = menuTree(group);
