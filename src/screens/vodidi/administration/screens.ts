export * from './insurance/insuranceScreens';
export * from './leaseIn/leaseScreens';
export * from './vehicles/vehicleScreens';
