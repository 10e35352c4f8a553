import { called, form, get, group, type Id, json, type Params } from './endpoint';

/** Puts the record's id at the end of the path. */
const withId = (body: Params = {}, id: Id = ''): [Params, string] => [body, `/${encodeURIComponent(id)}`];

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
