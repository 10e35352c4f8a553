import { createTabScreen } from '@/components/list/createTabScreen';
import { DismantlingStockinPage } from './DismantlingStockinPage';
import { dismantlingTabs } from './reworkTabs';

export default createTabScreen({ title: '拆解入库', tabs: dismantlingTabs, Tab: DismantlingStockinPage });
