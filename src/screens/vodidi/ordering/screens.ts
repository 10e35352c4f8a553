export * from './orders/orderScreens';
export { default as VodidiCollection, default as VodidiMallIndex } from './mall/VodidiCollection';
export { default as VodidiMallSupplierList } from './mall/VodidiMallSupplierList';
export { default as VodidiMallProductSearchList } from './mall/VodidiMallProductSearchList';
export { default as VodidiMallProductDetail } from './mall/VodidiMallProductDetail';
export { default as VodidiMallShopCart } from './mall/VodidiMallShopCart';
export { default as VodidiCheckInIndex } from './mall/VodidiCheckInIndex';
export { default as VodidiCommercialOperate } from './commercial/VodidiCommercialOperate';
export { default as VodidiCommercialCustomer } from './commercial/VodidiCommercialCustomer';
