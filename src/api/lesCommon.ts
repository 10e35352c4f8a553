import { get, group } from './endpoint';

export const lesCommon = group('lesCommon', { getDataNumberSummary: get() }, 'les/app/home/');
