import { group, json } from './endpoint';

export const plm = group('plm', { getProjectInfoByHr: json() }, 'plm/app/project/projectapply/');
