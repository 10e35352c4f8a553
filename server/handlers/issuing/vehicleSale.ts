import { addCustomer } from '../../world/partners';
import { collect, findSale, findWaiting, order, sales, stocks, takeBack, vehicles, write } from '../../world/issuing/vehicleSale';
import { warehouses } from '../../world/warehouses';
import { search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const accounts = [
  { serviceId: '901', accountName: '现金', receiptType: 'CASH' },
  { serviceId: '902', accountName: '建设银行 6217', receiptType: 'BANK' },
  { serviceId: '903', accountName: '收款码', receiptType: 'INTERNET' },
];

/** Goods that are sold from vehicles. */
export const vehicleSales = {
  account: { crmCompanyAddForCustomer: (body) => void addCustomer(body) },
  vodidiFinance: { getInternetCashAccount: (body) => page(search(accounts, body), body) },
  vodidiStorage: {
    warehouseQuery: (body) => (body.offSiteType ? search(vehicles, body) : search(warehouses, body)),
    stockProductByCompanyIdAndSourceProductId: ({ vehicleWarehouseId, sourceProductIds, productName = '', ...body }) =>
      page(
        stocks.filter(
          (held) =>
            held.vehicleId === String(vehicleWarehouseId) &&
            held['productName'].includes(productName) &&
            (sourceProductIds?.map(String).includes(held.productId) ?? true),
        ),
        body,
      ),
  },
  vodidiOrder: {
    vehicleWarehouseSellPage: ({ tabValue, customerName = '', startTime, endTime, ...body }) =>
      page(
        sales.filter(
          (sale) =>
            sale.tabValue === tabValue &&
            (sale.customerName ?? '').includes(customerName) &&
            (!startTime || String(sale.createDate) >= startTime) &&
            (!endTime || String(sale.createDate) <= endTime),
        ),
        body,
      ),
    vehicleWarehouseSellDetail: ({ businessNo }) => findSale(businessNo),
    addVehicleWarehouseSell: (body) => void write(body),
    createVehicleWarehouseSellOrder: (body: Body, userName: string) => order(body, userName),
    cancelVehicleWarehouseSell: ({ businessNo }) => void (findWaiting(businessNo).tabValue = 'Already_Fail'),
    deleteVehicleWarehouseSell: ({ businessNo }) => void sales.splice(sales.indexOf(findSale(businessNo)), 1),
    vehicleWarehouseSellReturn: takeBack,
    vehicleWarehouseSellProceeds: collect,
  },
} satisfies Handlers;
