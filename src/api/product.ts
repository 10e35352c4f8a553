import type { Amount } from '@/core/unit/money';
import type { CompanyName, OfferedAsset } from './records/finance/fixedAssets';
import type { GradeAttribute } from './records/mom/lineProcedures';
import type { AssetProduct, AssetProductQuery } from './records/issuing/assetOrders';
import type {
  CustomClass,
  CustomClassQuery,
  CustomType,
  CustomTypeQuery,
  MaterialAttribute,
  MaterialFeature,
  TaxQuery,
} from './records/specialSales/customOrders';
import type {
  CustomOffer,
  CustomPrice,
  CustomPriceQuery,
  CustomProduct,
  CustomProductQuery,
  OfferQuery,
} from './records/specialSales/customPurchases';
import type { ActivityGoods, UnlinkedSupplier } from './records/crm/taskEntries';
import type { ClassRanges } from './records/issuing/dayInventory';
import type { UnconnectedSuppliers } from './records/equipment/craftPurchases';
import type { ConversionEntry, ConversionState, ConvertedProduct, MeasureUnit, UnitConversion } from './records/equipment/unitConversions';
import type { WarehouseProduct } from './records/production/forecasts';
import type { ReformProduct } from './records/production/reforms';
import type { OfferedQuery, OfferedProduct } from './records/purchasing/demands';
import { byPage, change, group, type Id, json, type Page } from './endpoint';
import type { TradeProduct } from './records/trade/foreignTrade';
import type { GradeGroup, GradeQuery } from './records/saleProjects/grades';
import type { AttributeTitle, ClassAttributeValues } from './records/specialSales/madeGoods';
import type { PackingUnit } from './records/ordering/orders';
import type { ClassAttribute, DecodeNode, DecodeQuery } from './records/saleProjects/saleProjects';
import type { SampleProduct } from './records/saleProjects/samples';
import type { GiftProductQuery } from './records/marketing/subsidies';
import type { ProductClass, ProductQuery, ProductSupplier, TradedProduct, UnitQuery } from './records/ordering/trade';
import type { GoodsQuery, GoodsSubject, SurplusGoods } from './records/finance/inventorySurplus';

type ConversionIds = { applyNoList: UnitConversion['applyNo'][]; moduleId: number };

export const product = group('product', {
  getAttrByClass: json<{ classId?: Id; status: 'Enable' }, ClassAttributeValues[] | undefined>(),
  getAttributeInfo: json<object, AttributeTitle[] | undefined>(),
  pageQueryAuthorizedProduct: byPage<ProductQuery, Page<TradedProduct> | undefined>(),
  getAuthorizedProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  getAutonomousOrderProduct: byPage<Omit<ProductQuery, 'currentPage' | 'pageSize'>, WarehouseProduct[] | undefined>(),
  pageQueryAutonomousOrderProduct: byPage<ProductQuery, Page<TradedProduct> | undefined>(),
  getAutonomousProductUnit: json<Partial<UnitQuery> & { commodityType?: string }, PackingUnit[] | undefined>(),
  getAvailableData: json<{ sameIdentityList: string[] }, GradeAttribute[] | undefined>(),
  getClassBasicAttr: json<{ classId?: Id; status: 'Enable' }, ClassAttribute[] | undefined>(),
  classLevelAttrList: json<{ classId?: Id }, ClassRanges | undefined>(),
  pageQueryClassSubject: byPage<object, Page<ProductClass> | undefined>(),
  queryConnectionProductByCondition: byPage<ProductQuery, Page<TradedProduct> | undefined>(),
  queryConnectionProductGroupByClass: byPage<ProductQuery, Page<ProductClass> | undefined>(),
  getDealListPlus: byPage<{ productName?: string }, Page<ReformProduct> | undefined>(),
  getDealListTwo: byPage<OfferedQuery, Page<SampleProduct> | undefined>(),
  getDealProductList: byPage<GiftProductQuery, Page<OfferedProduct> | undefined>(),
  queryDecodeGroupAttr: json<
    { approvalStatus: 'Already_Ratify'; productType: 'TECHNOLOGY'; needDigitFlag: true },
    DecodeNode[] | undefined
  >(),
  getDeviceNoPurchase: byPage<AssetProductQuery, Page<AssetProduct> | undefined>(),
  batchGetFreedomProductUnit: json<
    Omit<UnitQuery, 'productId'> & { productIds: UnitQuery['productId'][] },
    Record<string, PackingUnit[] | undefined> | undefined
  >(),
  getFreedomProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  pageQueryListLevel: json<GradeQuery, Page<GradeGroup> | undefined>(),
  getList: byPage<GoodsQuery, Page<SurplusGoods> | undefined>(),
  matchProductQueryDecodeAttr: json<DecodeQuery & { type: 'TECHNOLOGY' }, { decodeGroupAttr?: DecodeNode } | undefined>(),
  queryNoConneAuthorizedProductInfo: byPage<{ supplierId?: Id; productName?: string }, Page<ActivityGoods>>(),
  getNoLinkSupplier: byPage<{ companyName?: string }, UnlinkedSupplier[]>(),
  getNoLinkSupplierForCentralized: byPage<{ condition?: string }, Page<ProductSupplier> | undefined>(),
  getNoLinkSupplierByProduct: byPage<
    { productId?: Id } & ({ accessVerifyFlag: true } | UnconnectedSuppliers),
    Page<ProductSupplier> | undefined
  >(),
  getOpenCustomClassForPage: byPage<{ className?: string }, Page<ProductClass> | undefined>(),
  getOutGoodsList: byPage<GoodsQuery & { level: 'THREE'; commodityType: string; supplierId?: Id }, Page<SurplusGoods> | undefined>(),
  pageQueryProductInfoDown: json(),
  checkProductBom: json<Pick<TradedProduct, 'classId' | 'productId'>, void>(),
  getProductBySubjectList: byPage<
    { subjectIds: Id[]; supplierId?: Id; productName?: string },
    Page<OfferedAsset & AssetProduct> | undefined
  >(),
  queryProductPackingByOrder: json<UnitQuery, { onePackingUnitDTOList?: PackingUnit[] } | undefined>(),
  getProductSoldAbroadPage: byPage<object, Page<TradeProduct> | undefined>(),
  getProductSpecifiedAttr: json<{ customFeatureList: MaterialFeature[] }, MaterialAttribute[] | undefined>(),
  pageQueryCustomClassByOrder: byPage<CustomClassQuery, Page<CustomClass> | undefined>(),
  pageQueryCustomClassTypeByOrder: byPage<CustomTypeQuery, Page<CustomType> | undefined>(),
  getProgressGoodsList: byPage<{ level: 'THREE'; subjectIds: Id[] }, Page<{ productName?: string; classId?: Id }> | undefined>(),
  queryPurchaseAuthorizedProduct: json(),
  getCustomProduct: byPage<CustomProductQuery, Page<CustomProduct> | undefined>(),
  getMateriaAndSize: json<OfferQuery, CustomOffer[] | undefined>(),
  getCustomPricePolicy: json<CustomPriceQuery, CustomPrice | undefined>(),
  getRateByClassId: json<{ classIds: Id[]; supplierCompanyId?: Id; enterpriseId?: Id }, { rate?: Amount }[] | undefined>(),
  saleQueryTaxRateByProduct: json<TaxQuery, { taxRate?: number } | undefined>(),
  getSubjectById: byPage<{ type: GoodsQuery['type']; productIds: (Id | undefined)[] }, GoodsSubject[] | undefined>(),
  getSupplierListById: byPage<{ productId?: Id }, Page<CompanyName> | undefined>(),
  getTradableGoods: byPage<{ productName?: string }, Page<ActivityGoods>>(),
  getUnitName: json<{ unitType?: string }, MeasureUnit[] | undefined>(),
  batchApprovalUnitConvertInfo: change<
    ConversionIds & { approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject'; approvalRemark: string }
  >(),
  batchSaveUnitConvertInfo: change<ConversionEntry>(),
  batchUpdateUnitConvertInfo: change<ConversionEntry & Pick<UnitConversion, 'applyNo'>>(),
  cancelUnitConvertInfo: change<Pick<UnitConversion, 'applyNo'>>(),
  deleteUnitConvertInfo: change<ConversionIds>(),
  submitUnitConvertInfo: change<ConversionIds>(),
  unitConvertPage: json<Pick<UnitConversion, 'applyNo'> & { status?: ConversionState }, Page<UnitConversion> | undefined>(),
  /** Products whose own unit can be converted. */
  unitConvertProductPage: byPage<{ productName?: string }, Page<ConvertedProduct> | undefined>(),
});
