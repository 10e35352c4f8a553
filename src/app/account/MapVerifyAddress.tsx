import React from 'react';
import type { CompanyRecord } from '@/api/records/account/companyRecord';
import { AddressCheck } from '@/components/map/AddressCheck';
import type { PageProps } from '@/components/page/pageProps';

/** An address and its position on the map. */
export type CompanyPlace = Pick<CompanyRecord, 'area' | 'address' | 'longitude' | 'latitude'>;

/** The user marks the new company's address on the map. The page before gets the position. */
export default function MapVerifyAddress({ navigation, route }: PageProps<CompanyPlace>): React.ReactNode {
  const given: CompanyPlace = { ...route.params };
  const { area, address, longitude, latitude } = given;
  return (
    <AddressCheck
      title="地图核对地址"
      address={address}
      region={area}
      place={{ longitude, latitude }}
      hint="请在地图上点击公司所在的位置"
      onConfirm={(place) => navigation.popTo('RegLocation', { place: { ...given, ...place } }, { merge: true })}
      onBack={navigation.goBack}
    />
  );
}
