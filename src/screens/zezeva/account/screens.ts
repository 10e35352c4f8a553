export * from './placeholders/placeholderScreens';
export * from './orders/orderScreens';
