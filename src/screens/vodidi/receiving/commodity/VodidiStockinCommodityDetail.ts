export { CommodityStockinPage as default } from './CommodityStockinPage';
