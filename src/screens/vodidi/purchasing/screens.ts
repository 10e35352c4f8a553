export * from './cart/cartScreens';
export * from './contract/contractScreens';
export * from './demand/demandScreens';
export * from './files/fileScreens';
export * from './limited/limitedScreens';
export * from './orderStatusScreens';
export * from './subcontract/subcontractScreens';
