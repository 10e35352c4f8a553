export { ByproductStockinPage as default } from './ByproductStockinPage';
