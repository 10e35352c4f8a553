export { TransferStockinPage as default } from './TransferStockinPage';
