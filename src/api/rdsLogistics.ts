import { get, group, json } from './endpoint';

export const rdsLogistics = group(
  'rdsLogistics',
  { listLogistics: get(), comeLogisticsHereWeAre: json(), returnsProduct: json() },
  'rdsdistributor/app/logistics/',
);
