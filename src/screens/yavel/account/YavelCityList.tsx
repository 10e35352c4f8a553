import { createRegionPage } from './RegionPage';

export default createRegionPage({ parent: 'PROVINCE', next: 'YavelAreaList' });
