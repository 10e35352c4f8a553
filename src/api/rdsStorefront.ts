import { called, form, get, group, json, type Params } from './endpoint';

/** The record's id ends the path. */
const withId = (body: Params = {}, id: string | number = ''): [Params, string] => [body, `/${encodeURIComponent(id)}`];

export const rdsStorefront = group(
  'rdsStorefront',
  {
    queryPageStorefrontInspect: get(),
    getStorefrontInspect: get(),
    addStorefrontInspect: json(),
    updateStorefrontInspect: called(json(), withId),
    approvalStorefrontInspect: json(),
    cancelStorefrontInspect: called(form(), withId),
  },
  'rdsdistributor/app/storefrontManage/',
);
