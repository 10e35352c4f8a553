import { createTabScreen } from '@/components/list/createTabScreen';
import { DefectiveStockinPage } from './DefectiveStockinPage';
import { defectiveTabs } from './reworkTabs';

export default createTabScreen({ title: '次品返修入库', tabs: defectiveTabs, Tab: DefectiveStockinPage });
