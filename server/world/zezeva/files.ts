import type { ContractFile, CustomerFile, MaterialType, QualityFile, SaleMaterial } from '@/api/records/zezeva/tradingFiles';
import { findCompany, ownCompany } from '../companies';
import { daysAgo } from '../dates';
import { orders } from '../ordering/orders';
import { customers, suppliers } from '../partners';

/** Documents that suppliers share with their customers, and files about customers. */

const bought = orders.filter(({ orderType }) => orderType === 'Purchase').map(({ orderNo }) => ({ orderNo }));
const supplier = (place: number): string => suppliers[place]!.companyName;

const report = { businessType: 'SIGN_FACTORY_SHEET', brandName: '云彩', colorName: '米白' } as const;

export const qualityFiles: QualityFile[] = [
  {
    goodsName: '抛光砖',
    specificationsName: '600×600',
    businessType: 'SIGN_CERTIFICATE',
    certificateId: '1',
    orderNo: bought[0]?.orderNo,
    customerName: supplier(0),
  },
  {
    ...report,
    goodsName: '内墙涂料',
    specificationsName: '20千克',
    orderNo: bought[1]?.orderNo,
    customerName: supplier(2),
    certificateId: '4',
  },
  // The file of this record is missing.
  {
    goodsName: '仿古砖',
    specificationsName: '800×800',
    businessType: 'SIGN_CERTIFICATE',
    orderNo: bought[2]?.orderNo,
    customerName: supplier(0),
    certificateId: '3',
  },
  // A record with few data
  {
    goodsName: '橡胶锤',
    specificationsName: undefined,
    businessType: undefined,
    orderNo: undefined,
    customerName: undefined,
    certificateId: '2',
  },
];

/** The contracts, by the company that has signed them. */
export const contractFiles: Record<string, ContractFile[]> = {
  [ownCompany]: [
    {
      contractName: '瓷砖年度采购合同',
      supplierName: supplier(0),
      contractType: 'Purchase_Contract',
      contractNoDetailDTOS: bought.slice(0, 3),
      path: 'contracts/signed.pdf',
    },
    {
      contractName: '涂料供货合同',
      supplierName: supplier(2),
      contractType: 'Sales_Contract',
      contractNoDetailDTOS: bought.slice(3, 4),
      wordPath: 'contracts/框架协议.docx',
    },
    // A contract without an order or a file
    {
      contractName: '五金框架协议',
      supplierName: supplier(1),
      contractType: undefined,
      contractNoDetailDTOS: undefined,
      path: undefined,
      wordPath: undefined,
    },
  ],
  2101: [{ contractName: '瓷砖供货合同', supplierName: findCompany(ownCompany)?.companyName, path: 'contracts/signed.pdf' }],
};

const shared = (materialName: string, place: number, days: number, path: string | undefined): SaleMaterial => ({
  materialName,
  companyName: supplier(place),
  createDate: daysAgo(days, '10:20').getTime(),
  path,
});

export const saleMaterials: Record<MaterialType, SaleMaterial[]> = {
  DOCUMENT: [
    shared('2026秋季瓷砖画册', 0, 4, 'sample.pdf'),
    shared('涂料施工说明', 2, 18, '涂料施工说明.docx'),
    // This file can't be viewed.
    shared('门店海报源文件', 0, 25, 'posters.zip'),
  ],
  VIDEO: [shared('瓷砖铺贴演示', 0, 6, 'sample.mp4'), shared('展厅导览', 2, 31, undefined)],
};

const kept = (materialName: string, place: number, days: number, path: string): CustomerFile => ({
  materialName,
  path,
  createDate: daysAgo(days, '14:00').getTime(),
  enterpriseId: customers[place]!.companyId,
  enterpriseName: customers[place]!.companyName,
});

export const customerFiles: Record<MaterialType, CustomerFile[]> = {
  DOCUMENT: [
    kept('营业执照', 0, 3, 'certificates/license.png'),
    kept('开票资料', 0, 12, 'sample.xlsx'),
    kept('大堂铺装图纸', 2, 20, 'lobby.dwg'),
    {
      materialName: '授权委托书',
      enterpriseId: customers[4]!.companyId,
      enterpriseName: customers[4]!.companyName,
      createDate: undefined,
      path: undefined,
    },
  ],
  VIDEO: [kept('卸货现场', 2, 8, 'sample.mp4')],
};
