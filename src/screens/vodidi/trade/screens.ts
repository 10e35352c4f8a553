export * from './orders/orderScreens';
export * from './parties/partyScreens';
