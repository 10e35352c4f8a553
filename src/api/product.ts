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
import { byPage, change, group, type Id, json, type PageOf } from './endpoint';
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
  pageQueryAuthorizedProduct: byPage<ProductQuery, PageOf<TradedProduct> | undefined>(),
  getAuthorizedProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  getAutonomousOrderProduct: byPage<Omit<ProductQuery, 'currentPage' | 'pageSize'>, WarehouseProduct[] | undefined>(),
  pageQueryAutonomousOrderProduct: byPage<ProductQuery, PageOf<TradedProduct> | undefined>(),
  getAutonomousProductUnit: json<Partial<UnitQuery> & { commodityType?: string }, PackingUnit[] | undefined>(),
  getAvailableData: json<{ sameIdentityList: string[] }, GradeAttribute[] | undefined>(),
  getClassBasicAttr: json<{ classId?: Id; status: 'Enable' }, ClassAttribute[] | undefined>(),
  classLevelAttrList: json<{ classId?: Id }, ClassRanges | undefined>(),
  pageQueryClassSubject: byPage<object, PageOf<ProductClass> | undefined>(),
  queryConnectionProductByCondition: byPage<ProductQuery, PageOf<TradedProduct> | undefined>(),
  queryConnectionProductGroupByClass: byPage<ProductQuery, PageOf<ProductClass> | undefined>(),
  getDealListPlus: byPage<{ productName?: string }, PageOf<ReformProduct> | undefined>(),
  getDealListTwo: byPage<OfferedQuery, PageOf<SampleProduct> | undefined>(),
  getDealProductList: byPage<GiftProductQuery, PageOf<OfferedProduct> | undefined>(),
  queryDecodeGroupAttr: json<
    { approvalStatus: 'Already_Ratify'; productType: 'TECHNOLOGY'; needDigitFlag: true },
    DecodeNode[] | undefined
  >(),
  getDeviceNoPurchase: byPage<AssetProductQuery, PageOf<AssetProduct> | undefined>(),
  batchGetFreedomProductUnit: json<
    Omit<UnitQuery, 'productId'> & { productIds: UnitQuery['productId'][] },
    Record<string, PackingUnit[] | undefined> | undefined
  >(),
  getFreedomProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  pageQueryListLevel: json<GradeQuery, PageOf<GradeGroup> | undefined>(),
  getList: byPage<GoodsQuery, PageOf<SurplusGoods> | undefined>(),
  matchProductQueryDecodeAttr: json<DecodeQuery & { type: 'TECHNOLOGY' }, { decodeGroupAttr?: DecodeNode } | undefined>(),
  queryNoConneAuthorizedProductInfo: byPage<{ supplierId?: Id; productName?: string }, PageOf<ActivityGoods>>(),
  getNoLinkSupplier: byPage<{ companyName?: string }, UnlinkedSupplier[]>(),
  getNoLinkSupplierForCentralized: byPage<{ condition?: string }, PageOf<ProductSupplier> | undefined>(),
  getNoLinkSupplierByProduct: byPage<
    { productId?: Id } & ({ accessVerifyFlag: true } | UnconnectedSuppliers),
    PageOf<ProductSupplier> | undefined
  >(),
  getOpenCustomClassForPage: byPage<{ className?: string }, PageOf<ProductClass> | undefined>(),
  getOutGoodsList: byPage<GoodsQuery & { level: 'THREE'; commodityType: string; supplierId?: Id }, PageOf<SurplusGoods> | undefined>(),
  pageQueryProductInfoDown: json(),
  checkProductBom: json<Pick<TradedProduct, 'classId' | 'productId'>, void>(),
  getProductBySubjectList: byPage<
    { subjectIds: Id[]; supplierId?: Id; productName?: string },
    PageOf<OfferedAsset & AssetProduct> | undefined
  >(),
  queryProductPackingByOrder: json<UnitQuery, { onePackingUnitDTOList?: PackingUnit[] } | undefined>(),
  getProductSoldAbroadPage: byPage<object, PageOf<TradeProduct> | undefined>(),
  getProductSpecifiedAttr: json<{ customFeatureList: MaterialFeature[] }, MaterialAttribute[] | undefined>(),
  pageQueryCustomClassByOrder: byPage<CustomClassQuery, PageOf<CustomClass> | undefined>(),
  pageQueryCustomClassTypeByOrder: byPage<CustomTypeQuery, PageOf<CustomType> | undefined>(),
  getProgressGoodsList: byPage<{ level: 'THREE'; subjectIds: Id[] }, PageOf<{ productName?: string; classId?: Id }> | undefined>(),
  queryPurchaseAuthorizedProduct: json(),
  getCustomProduct: byPage<CustomProductQuery, PageOf<CustomProduct> | undefined>(),
  getMateriaAndSize: json<OfferQuery, CustomOffer[] | undefined>(),
  getCustomPricePolicy: json<CustomPriceQuery, CustomPrice | undefined>(),
  getRateByClassId: json<{ classIds: Id[]; supplierCompanyId?: Id; enterpriseId?: Id }, { rate?: Amount }[] | undefined>(),
  saleQueryTaxRateByProduct: json<TaxQuery, { taxRate?: number } | undefined>(),
  getSubjectById: byPage<{ type: GoodsQuery['type']; productIds: (Id | undefined)[] }, GoodsSubject[] | undefined>(),
  getSupplierListById: byPage<{ productId?: Id }, PageOf<CompanyName> | undefined>(),
  getTradableGoods: byPage<{ productName?: string }, PageOf<ActivityGoods>>(),
  getUnitName: json<{ unitType?: string }, MeasureUnit[] | undefined>(),
  batchApprovalUnitConvertInfo: change<
    ConversionIds & { approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject'; approvalRemark: string }
  >(),
  batchSaveUnitConvertInfo: change<ConversionEntry>(),
  batchUpdateUnitConvertInfo: change<ConversionEntry & Pick<UnitConversion, 'applyNo'>>(),
  cancelUnitConvertInfo: change<Pick<UnitConversion, 'applyNo'>>(),
  deleteUnitConvertInfo: change<ConversionIds>(),
  submitUnitConvertInfo: change<ConversionIds>(),
  unitConvertPage: json<Pick<UnitConversion, 'applyNo'> & { status?: ConversionState }, PageOf<UnitConversion> | undefined>(),
  /** Products whose own unit can be converted. */
  unitConvertProductPage: byPage<{ productName?: string }, PageOf<ConvertedProduct> | undefined>(),
});
