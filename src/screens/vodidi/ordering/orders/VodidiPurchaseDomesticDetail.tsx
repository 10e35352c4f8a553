export { PurchaseOrderOperations as default } from './PurchaseOrderOperations';
