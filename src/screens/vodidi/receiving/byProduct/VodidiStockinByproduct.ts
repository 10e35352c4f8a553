import { createTabScreen } from '@/components/list/createTabScreen';
import { ByproductStockinPage } from './ByproductStockinPage';
import { byProductTabs } from './byProductTabs';

export default createTabScreen({ title: '副产品入库', tabs: byProductTabs, Tab: ByproductStockinPage });
