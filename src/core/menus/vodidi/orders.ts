import type { MenuTable } from '../menu';

/** Sales orders of every kind, their customers, and the projects that lead to them. */
export const orders: MenuTable = {
  firstId: 600_000,
  name: '销售',
  groups: {
    销售订单: [
      ['销售订单', 'VodidiSaleOrder', 'order', '', { id: 204 }],
      ['自主定价订单', 'VodidiSaleIndependent', 'price', '提交 审批 取消'],
      ['开单销售', 'VodidiSaleBillOrderSale', 'bill', '提交'],
      ['销售订单变更', 'VodidiSaleOrderChange', 'order-change', '提交 审批 取消'],
      ['销售订单状态', 'VodidiSaleOrderStatus', 'order-list'],
      ['电商订单', 'VodidiSaleCommerce', 'bag'],
    ],
    定制与配置订单: [
      ['个性化定制订单', 'VodidiSalePersonalized', 'custom', '提交 停启用'],
      ['限制性个性化定制', 'VodidiSaleLimitPersonalized', 'custom'],
      ['开放定制订单', 'VodidiSaleOpenCustom', 'custom', '停启用'],
      ['配置订单', 'VodidiSaleConfigOrder', 'menu-settings', '提交 审批 取消 停启用'],
      ['高级配置订单', 'VodidiSaleAdvancedConfigOrder', 'manage', '提交 停启用'],
    ],
    服务与加工订单: [
      ['服务订单', 'VodidiSaleServiceOrder', 'service'],
      ['维修服务订单', 'VodidiSaleMaintenanceOrder', 'repair', '停启用'],
      ['工程项目服务', 'VodidiSaleProjectService', 'construction', '停启用'],
      ['受托加工订单', 'VodidiSaleFiduciary', 'partner', '提交 审批 取消 停启用'],
      ['订单加工费', 'VodidiSaleProcessingFee', 'money'],
    ],
    客户与价格: [
      ['客户公司与个人', 'VodidiSaleCustomer', 'customer', '导入 停用 启用 编辑'],
      ['附近客户', 'VodidiNearbyCustomer', 'crm-locate'],
      ['客户与商品群组', 'VodidiSaleGroup', 'group'],
      ['销售合同', 'VodidiSaleCustomerContract', 'contract'],
      ['客户仓库加价', 'VodidiSaleWarehouseMarkup', 'price'],
      ['价格保密设置', 'VodidiSalePriceSecrecy', 'security'],
    ],
    需求与样品: [
      ['客户需求', 'VodidiSaleDemand', 'demand', '提交 取消 停启用'],
      ['需求报价', 'VodidiSaleDemandQuotation', 'quotation', '审批 转订单'],
      ['客户项目需求', 'VodidiSaleProjectDemand', 'project', '取消 审批 查看 处理 办理'],
      ['样品申请', 'VodidiSaleSampleApply', 'sample', '停启用'],
      ['改进需求', 'VodidiSaleImprove', 'edit', '编辑 提交 审批 取消 结案 查看'],
    ],
    服务项目: [
      ['服务项目池', 'VodidiSaleServiceProjectPool', 'package'],
      ['服务项目立项', 'VodidiSaleServiceProjectApply', 'project'],
      ['服务项目任务', 'VodidiSaleServiceProjectTask', 'task'],
      ['服务项目文档', 'VodidiSaleServiceProjectDocument', 'folder'],
    ],
    产品项目: [
      ['产品项目池', 'VodidiSaleProductProjectPool', 'pack-up'],
      ['产品项目立项', 'VodidiSaleProductProjectApply', 'project'],
      ['产品项目任务', 'VodidiSaleProductProjectTask', 'task'],
      ['产品项目文档', 'VodidiSaleProductProjectDocument', 'folder'],
      ['项目评审', 'VodidiSalePatternReview', 'review'],
      ['样品验证', 'VodidiSalePatternChecking', 'sample'],
      ['量产交付', 'VodidiSalePatternMass', 'factory'],
      ['项目领用', 'VodidiSaleServiceOrderMaterial', 'package-out'],
    ],
  },
};
