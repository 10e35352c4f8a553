/*
 * Builds three customer maps from CustomerMap and two tabbed customer lists from
 * SearchedCustomers. A map's `customers` function turns the shared query of centre, radius and
 * optional name into the shape its own endpoint takes. The lists share one loader and differ in
 * `opens`, which returns a route with parameters or throws the text for a toast.
 */
import React from 'react';
import { account } from '@/api/account';
import { crmCompany } from '@/api/crmCompany';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import { HeaderIcon } from '@/components/base/Header';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { CustomerMap, type MapKind } from './CustomerMap';
import { placeGiven } from './nearby';
import { SearchedCustomers } from './SearchedCustomers';

/**
 * CustomerMap works in metres, so its radius of 5000 becomes "5" here.
 */
const inKilometres = (metres: number): string => String(unit.math.divide(metres, 1000));

/**
 * Called once per map at module level, so each screen keeps one component identity; calling it
 * during a render would remount the map every time.
 */
const mapOf =
  (kind: MapKind) =>
  (props: PageProps): React.ReactNode => <CustomerMap {...props} kind={kind} />;

export const CrmNearbyCustomerMap = mapOf({
  customers: ({ centre, radius, ...asked }) =>
    call(crmCustomerVisit.getCustomerInfoMap, { ...centre, distance: inKilometres(radius), ...asked }),
  clusterRadius: 1000,
  maxZoom: 12,
  hasGuidance: true,
});

export const CrmCustomerMap = mapOf({
  // This endpoint takes metres under `radius`, so 5000 goes out as "5000", unconverted. `asked`
  // holds `customerName` only while a name is searched.
  customers: ({ centre, radius, ...asked }) => call(crmCompany.getCustomerMap, { ...centre, radius: String(radius), ...asked }),
  maxZoom: 10,
  listRoute: 'CrmCustomerMapList',
});

export const VodidiNearbyCustomerMap = mapOf({
  customers: ({ centre, radius, ...asked }) =>
    call(account.getAroundCustomersByCondition, { ...centre, distance: inKilometres(radius), ...asked }),
  maxZoom: 10,
});

export const CrmCustomerMapList = createTabScreen({
  title: '客户分布列表',
  tabs: [{ title: '客户', value: 'HAS_COOPERATION' }],
  search: false,
  Tab: (props: TabPageProps) => (
    <SearchedCustomers {...props} opens={(customer) => ['CrmCommonCustomerTab', { ...customer, type: 'customer' }]} />
  ),
});

export const VodidiNearbyCustomer = createTabScreen({
  title: '附近客户',
  tabs: [{ title: '客户', value: 'HAS_COOPERATION' }],
  search: false,
  // `_type` comes after the spread so that it wins over one already in the parameters. With it,
  // placeGiven passes over a top-level latitude and longitude.
  right: (_list, { navigation, route }) => (
    <HeaderIcon
      name="crm-locate"
      label="我附近的客户"
      onPress={() => navigation.navigate('VodidiNearbyCustomerMap', { ...route.params, _type: 'user' })}
    />
  ),
  Tab: (props: TabPageProps) => (
    <SearchedCustomers
      {...props}
      opens={({ latitude, longitude }) => {
        // A missing, zero or non-numeric coordinate makes placeGiven return undefined. Without
        // this check the map would open around the user instead of the customer.
        if (!placeGiven({ latitude, longitude })) throw '该客户没有位置信息';
        return ['VodidiNearbyCustomerMap', { latitude, longitude }];
      }}
    />
  ),
});
