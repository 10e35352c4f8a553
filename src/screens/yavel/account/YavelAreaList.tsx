import { createRegionPage } from './RegionPage';

export default createRegionPage({ parent: 'CITY' });
