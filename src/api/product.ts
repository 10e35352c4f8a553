import type { AssetProduct, AssetProductQuery } from './assetOrders';
import type {
  CustomClass,
  CustomClassQuery,
  CustomType,
  CustomTypeQuery,
  MaterialAttribute,
  MaterialFeature,
  TaxQuery,
} from './customOrders';
import type { CustomOffer, CustomPrice, CustomPriceQuery, CustomProduct, CustomProductQuery, OfferQuery } from './customPurchases';
import type { ClassRanges } from './dayInventory';
import type { OfferedQuery, OfferedProduct } from './demands';
import { group, json, type Page, type PageQuery } from './endpoint';
import type { TradeProduct } from './foreignTrade';
import type { GradeGroup, GradeQuery } from './grades';
import type { AttributeTitle, ClassAttributeValues } from './madeGoods';
import type { PackingUnit } from './orders';
import type { ClassAttribute, DecodeNode, DecodeQuery } from './saleProjects';
import type { SampleProduct } from './samples';
import type { GiftProductQuery } from './subsidies';
import type { ProductClass, ProductQuery, ProductSupplier, TradedProduct, UnitQuery } from './trade';

export const product = group('product', {
  getAttrByClass: json<{ classId?: string | number; status: 'Enable' }, ClassAttributeValues[] | undefined>(),
  getAttributeInfo: json<object, AttributeTitle[] | undefined>(),
  pageQueryAuthorizedProduct: json<ProductQuery, Page<TradedProduct> | undefined>(),
  getAuthorizedProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  getAutonomousOrderProduct: json(),
  pageQueryAutonomousOrderProduct: json<ProductQuery, Page<TradedProduct> | undefined>(),
  getAutonomousProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  getAvailableData: json(),
  getClassBasicAttr: json<{ classId?: string | number; status: 'Enable' }, ClassAttribute[] | undefined>(),
  classLevelAttrList: json<{ classId?: string | number }, ClassRanges | undefined>(),
  pageQueryClassSubject: json<object, Page<ProductClass> | undefined>(),
  queryConnectionProductByCondition: json<ProductQuery, Page<TradedProduct> | undefined>(),
  queryConnectionProductGroupByClass: json<ProductQuery, Page<ProductClass> | undefined>(),
  getDealListPlus: json(),
  getDealListTwo: json<PageQuery & OfferedQuery, Page<SampleProduct> | undefined>(),
  getDealProductList: json<GiftProductQuery, Page<OfferedProduct> | undefined>(),
  queryDecodeGroupAttr: json<
    { approvalStatus: 'Already_Ratify'; productType: 'TECHNOLOGY'; needDigitFlag: true },
    DecodeNode[] | undefined
  >(),
  getDeviceNoPurchase: json<AssetProductQuery, Page<AssetProduct> | undefined>(),
  batchGetFreedomProductUnit: json(),
  getFreedomProductUnit: json<UnitQuery, PackingUnit[] | undefined>(),
  pageQueryListLevel: json<GradeQuery, Page<GradeGroup> | undefined>(),
  getList: json(),
  matchProductQueryDecodeAttr: json<DecodeQuery & { type: 'TECHNOLOGY' }, { decodeGroupAttr?: DecodeNode | null } | undefined>(),
  queryNoConneAuthorizedProductInfo: json(),
  getNoLinkSupplier: json(),
  getNoLinkSupplierByProduct: json<
    PageQuery & { productId?: string | number; accessVerifyFlag: true },
    Page<ProductSupplier> | undefined
  >(),
  getOpenCustomClassForPage: json<PageQuery & { className?: string }, Page<ProductClass> | undefined>(),
  getOutGoodsList: json(),
  pageQueryProductInfoDown: json(),
  checkProductBom: json<Pick<TradedProduct, 'classId' | 'productId'>, void>(),
  getProductBySubjectList: json(),
  queryProductPackingByOrder: json<UnitQuery, { onePackingUnitDTOList?: PackingUnit[] } | undefined>(),
  getProductSoldAbroadPage: json<PageQuery, Page<TradeProduct> | undefined>(),
  getProductSpecifiedAttr: json<{ customFeatureList: MaterialFeature[] }, MaterialAttribute[] | undefined>(),
  pageQueryCustomClassByOrder: json<CustomClassQuery, Page<CustomClass> | undefined>(),
  pageQueryCustomClassTypeByOrder: json<CustomTypeQuery, Page<CustomType> | undefined>(),
  getProgressGoodsList: json(),
  queryPurchaseAuthorizedProduct: json(),
  getCustomProduct: json<CustomProductQuery, Page<CustomProduct> | undefined>(),
  getMateriaAndSize: json<OfferQuery, CustomOffer[] | undefined>(),
  getCustomPricePolicy: json<CustomPriceQuery, CustomPrice | undefined>(),
  getRateByClassId: json(),
  saleQueryTaxRateByProduct: json<TaxQuery, { taxRate?: number } | undefined>(),
  getSubjectById: json(),
  getSupplierListById: json(),
  getTradableGoods: json(),
  getUnitName: json(),
  batchApprovalUnitConvertInfo: json(),
  batchSaveUnitConvertInfo: json(),
  batchUpdateUnitConvertInfo: json(),
  cancelUnitConvertInfo: json(),
  deleteUnitConvertInfo: json(),
  submitUnitConvertInfo: json(),
});
