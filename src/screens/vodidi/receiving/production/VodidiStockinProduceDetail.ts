export { ProductionStockinPage as default } from './ProductionStockinPage';
