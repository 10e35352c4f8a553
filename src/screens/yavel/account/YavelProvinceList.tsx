import { createRegionPage } from './RegionPage';

export default createRegionPage({ next: 'YavelCityList' });
