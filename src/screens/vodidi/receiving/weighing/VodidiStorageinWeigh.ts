import { createTabScreen } from '@/components/list/createTabScreen';
import { InboundWeighingPage } from './InboundWeighingPage';
import { weighTabs } from './weighTabs';

export default createTabScreen({ title: '入库过磅', tabs: weighTabs, Tab: InboundWeighingPage, add: true });
