import { createTabScreen } from '@/components/list/createTabScreen';
import { CommodityStockinPage } from './CommodityStockinPage';
import { commodityTabs } from './commodityTabs';

export default createTabScreen({ title: '商品入库', tabs: commodityTabs, Tab: CommodityStockinPage });
