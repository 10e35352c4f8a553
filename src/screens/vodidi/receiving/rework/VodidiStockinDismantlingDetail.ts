export { DismantlingStockinPage as default } from './DismantlingStockinPage';
