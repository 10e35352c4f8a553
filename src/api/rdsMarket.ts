import { get, group, json } from './endpoint';

export const rdsMarket = group(
  'rdsMarket',
  {
    queryPageMarketMaintainTask: get(),
    queryMaintainTaskStore: get(),
    queryStoreMaintainTaskAndTeamStoreRel: get(),
    getMarketMaintainAttribute: get('rdsdistributor/app/marketMaintain/getMarketMaintainAttribute/store'),
    addMarketMaintainTask: json(),
  },
  'rdsdistributor/app/marketMaintain/',
);
