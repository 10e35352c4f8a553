export * from './insurance/insuranceScreens';
export * from './leaseIn/leaseScreens';
export * from './vehicles/vehicleScreens';
export * from './intangibles/intangibleScreens';
export * from './property/propertyScreens';
export * from './office/officeScreens';
export * from './gate/gateScreens';
