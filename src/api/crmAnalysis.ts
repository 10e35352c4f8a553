import { group } from './endpoint';

export const crmAnalysis = group('crmAnalysis', {});
