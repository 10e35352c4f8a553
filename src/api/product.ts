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
import { group, json, type Page, type PageQuery } from './endpoint';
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
  getAttrByClass: json<{ classId?: string | number; status: 'Enable' }, ClassAttributeValues[] | undefined>(),
  getAttributeInfo: json<object, AttributeTitle[] | undefined>(),
  pageQueryAuthorizedProduct: json<ProductQuery, Page<TradedProduct> | undefined>(),
  getAuthorizedProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  getAutonomousOrderProduct: json<Omit<ProductQuery, 'currentPage' | 'pageSize'>, WarehouseProduct[] | undefined>(),
  pageQueryAutonomousOrderProduct: json<ProductQuery, Page<TradedProduct> | undefined>(),
  getAutonomousProductUnit: json<Partial<UnitQuery> & { commodityType?: string }, PackingUnit[] | undefined>(),
  getAvailableData: json<{ sameIdentityList: string[] }, GradeAttribute[] | undefined>(),
  getClassBasicAttr: json<{ classId?: string | number; status: 'Enable' }, ClassAttribute[] | undefined>(),
  classLevelAttrList: json<{ classId?: string | number }, ClassRanges | undefined>(),
  pageQueryClassSubject: json<object, Page<ProductClass> | undefined>(),
  queryConnectionProductByCondition: json<ProductQuery, Page<TradedProduct> | undefined>(),
  queryConnectionProductGroupByClass: json<ProductQuery, Page<ProductClass> | undefined>(),
  getDealListPlus: json<PageQuery & { productName?: string }, Page<ReformProduct> | undefined>(),
  getDealListTwo: json<PageQuery & OfferedQuery, Page<SampleProduct> | undefined>(),
  getDealProductList: json<GiftProductQuery, Page<OfferedProduct> | undefined>(),
  queryDecodeGroupAttr: json<
    { approvalStatus: 'Already_Ratify'; productType: 'TECHNOLOGY'; needDigitFlag: true },
    DecodeNode[] | undefined
  >(),
  getDeviceNoPurchase: json<AssetProductQuery, Page<AssetProduct> | undefined>(),
  batchGetFreedomProductUnit: json<
    Omit<UnitQuery, 'productId'> & { productIds: UnitQuery['productId'][] },
    Record<string, PackingUnit[] | null | undefined> | undefined
  >(),
  getFreedomProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  pageQueryListLevel: json<GradeQuery, Page<GradeGroup> | undefined>(),
  getList: json<GoodsQuery, Page<SurplusGoods> | undefined>(),
  matchProductQueryDecodeAttr: json<DecodeQuery & { type: 'TECHNOLOGY' }, { decodeGroupAttr?: DecodeNode | null } | undefined>(),
  queryNoConneAuthorizedProductInfo: json<PageQuery & { supplierId?: string | number; productName?: string }, Page<ActivityGoods>>(),
  getNoLinkSupplier: json<PageQuery & { companyName?: string }, UnlinkedSupplier[]>(),
  getNoLinkSupplierForCentralized: json<PageQuery & { condition?: string }, Page<ProductSupplier> | undefined>(),
  getNoLinkSupplierByProduct: json<
    PageQuery & { productId?: string | number } & ({ accessVerifyFlag: true } | UnconnectedSuppliers),
    Page<ProductSupplier> | undefined
  >(),
  getOpenCustomClassForPage: json<PageQuery & { className?: string }, Page<ProductClass> | undefined>(),
  getOutGoodsList: json<
    GoodsQuery & { level: 'THREE'; commodityType: string; supplierId?: string | number },
    Page<SurplusGoods> | undefined
  >(),
  pageQueryProductInfoDown: json(),
  checkProductBom: json<Pick<TradedProduct, 'classId' | 'productId'>, void>(),
  getProductBySubjectList: json<
    PageQuery & { subjectIds: (string | number)[]; supplierId?: string | number; productName?: string },
    Page<OfferedAsset & AssetProduct> | undefined
  >(),
  queryProductPackingByOrder: json<UnitQuery, { onePackingUnitDTOList?: PackingUnit[] } | undefined>(),
  getProductSoldAbroadPage: json<PageQuery, Page<TradeProduct> | undefined>(),
  getProductSpecifiedAttr: json<{ customFeatureList: MaterialFeature[] }, MaterialAttribute[] | undefined>(),
  pageQueryCustomClassByOrder: json<CustomClassQuery, Page<CustomClass> | undefined>(),
  pageQueryCustomClassTypeByOrder: json<CustomTypeQuery, Page<CustomType> | undefined>(),
  getProgressGoodsList: json<
    { level: 'THREE'; subjectIds: (string | number)[] },
    Page<{ productName?: string | null; classId?: string | number }> | undefined
  >(),
  queryPurchaseAuthorizedProduct: json(),
  getCustomProduct: json<CustomProductQuery, Page<CustomProduct> | undefined>(),
  getMateriaAndSize: json<OfferQuery, CustomOffer[] | undefined>(),
  getCustomPricePolicy: json<CustomPriceQuery, CustomPrice | undefined>(),
  getRateByClassId: json<
    { classIds: (string | number)[]; supplierCompanyId?: string | number; enterpriseId?: string | number },
    { rate?: string | number | null }[] | undefined
  >(),
  saleQueryTaxRateByProduct: json<TaxQuery, { taxRate?: number } | undefined>(),
  getSubjectById: json<{ type: GoodsQuery['type']; productIds: (string | number | undefined)[] }, GoodsSubject[] | undefined>(),
  getSupplierListById: json<PageQuery & { productId?: string | number }, Page<CompanyName> | undefined>(),
  getTradableGoods: json<PageQuery & { productName?: string }, Page<ActivityGoods>>(),
  getUnitName: json<{ unitType?: string }, MeasureUnit[] | undefined>(),
  batchApprovalUnitConvertInfo: json<
    ConversionIds & { approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject'; approvalRemark: string },
    void
  >(),
  batchSaveUnitConvertInfo: json<ConversionEntry, void>(),
  batchUpdateUnitConvertInfo: json<ConversionEntry & Pick<UnitConversion, 'applyNo'>, void>(),
  cancelUnitConvertInfo: json<Pick<UnitConversion, 'applyNo'>, void>(),
  deleteUnitConvertInfo: json<ConversionIds, void>(),
  submitUnitConvertInfo: json<ConversionIds, void>(),
  unitConvertPage: json<PageQuery & Pick<UnitConversion, 'applyNo'> & { status?: ConversionState }, Page<UnitConversion> | undefined>(),
  /** Products whose own unit can be converted. */
  unitConvertProductPage: json<PageQuery & { productName?: string }, Page<ConvertedProduct> | undefined>(),
});
