export { DefectiveStockinPage as default } from './DefectiveStockinPage';
