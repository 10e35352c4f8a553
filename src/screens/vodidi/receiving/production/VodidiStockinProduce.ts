import { createTabScreen } from '@/components/list/createTabScreen';
import { ProductionStockinPage } from './ProductionStockinPage';
import { productionTabs } from './productionTabs';

export default createTabScreen({ title: '生产入库', tabs: productionTabs, Tab: ProductionStockinPage });
