export * from './costs/costScreens';
export * from './deposits/depositScreens';
export * from './exports/exportScreens';
export * from './inquiries/inquiryScreens';
export * from './orders/orderScreens';
export * from './parties/partyScreens';
