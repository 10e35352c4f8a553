import { createTabScreen } from '@/components/list/createTabScreen';
import { TransferStockinPage } from './TransferStockinPage';
import { transferTabs } from './transferTabs';

export default createTabScreen({ title: '移库入库', tabs: transferTabs, Tab: TransferStockinPage });
