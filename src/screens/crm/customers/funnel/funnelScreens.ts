export { CrmCustomerFunnel } from './CrmCustomerFunnel';
