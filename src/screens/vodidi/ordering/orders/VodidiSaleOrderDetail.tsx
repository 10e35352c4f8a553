export { ShippingApplicationList as default } from './ShippingApplicationList';
