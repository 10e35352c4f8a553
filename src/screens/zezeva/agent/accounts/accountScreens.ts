import { webPage } from '@/components/viewer/WebViewPage';

export const ZezevaMyAgentBalance = webPage('/zezeva/submodule/AvailableAccounts');
export const ZezevaMyAgentCutOff = webPage('/zezeva/submodule/CutOffManager');
