import { get, group } from './endpoint';

export const rdsStore = group('rdsStore', { queryStore: get() }, 'rdsdistributor/app/store/');
