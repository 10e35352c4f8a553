export * from './costs/costScreens';
export * from './deposits/depositScreens';
export * from './orders/orderScreens';
export * from './parties/partyScreens';
