export { default as VodidiStorageCollarUse } from './collarUse/VodidiStorageCollarUse';
export { default as VodidiStorageCollarUseDetail } from './collarUse/VodidiStorageCollarUseDetail';
export * from './installation/installScreens';
export { default as VodidiInstallStock } from './installation/VodidiInstallStock';
export * from './stockInScreens';
export { default as VodidiStorageinWeigh } from './weighing/VodidiStorageinWeigh';
export { default as VodidiStorageinWeighDetail } from './weighing/VodidiStorageinWeighDetail';
