import React from 'react';
import type { CrmCustomer } from '@/api/records/crm/customers';
import { KtTextList } from '@/components/card/KtTextList';
import { labelOf } from '@/components/form/entries';
import { AddressMapView } from '@/components/map/AddressMapView';
import { loadRegions, regionNames } from '@/core/regions';
import { unit } from '@/core/unit';
import type { Fact, Owner } from '@/documents/kind';
import { toRow } from '@/documents/facts';
import { customerSources } from '@/vocabulary/customerSources';
import { opportunitySources } from '@/vocabulary/opportunities';
import { customerCategories } from './categories';
import { CustomerHead } from './CustomerHead';
import { supervisorFact } from './saleManager';

/** A mobile number in groups, as people read it aloud. Other numbers stay as they were entered. */
export const phoneText = (phone?: string | number): string =>
  String(phone ?? '').replace(/^(\d{3})(\d{4})(\d{4})$/, (_all, ...groups) => groups.slice(0, 3).join(' '));

/** The head of a customer's card: the customer, and the day since when they are known. */
export const customerOwner = (customer: Pick<CrmCustomer, 'companyName' | 'logoUrl' | 'phone' | 'createDate'>): Owner => ({
  company: {
    name: customer.companyName || '-',
    avatar: customer.logoUrl,
    tel: customer.phone,
    date: unit.formatDate(customer.createDate, 'YYYY.MM.DD'),
  },
});

export const categoryOf = ({ customerType }: CrmCustomer): string => labelOf(customerCategories, customerType);

const sources = [...customerSources, ...opportunitySources];

/** The name of a customer's source, which is stored as a code or as a text. Former opportunities have the sources of opportunities. */
export const sourceText = ({ source }: CrmCustomer): string | undefined => labelOf(sources, source) || source;

/** The facts on the card of a customer. The regions must be loaded before: see `loadRegions`. */
export const customerFacts = (customer: CrmCustomer, phoneLabel = '手机号'): Fact[] => [
  ['客户类别', categoryOf(customer)],
  ['联系人', customer.concatName],
  [phoneLabel, phoneText(customer.phone)],
  supervisorFact(customer, { hasFormer: true }),
  ['来源', sourceText(customer)],
  ['推荐人', customer.recommendPerson],
  ['行业名称', customer.industrySubdivision],
  ['所在市场', customer.market],
  ['地址信息', [...regionNames(customer.province, customer.city, customer.area), customer.address].filter(Boolean).join(' ')],
  ['添加日期', unit.formatDate(customer.createDate, 'YYYY.MM.DD HH:mm')],
];

/** A map with a customer's place. Without an address there is no map: the map service would show any place. */
export function CustomerPlace({ customer }: { customer: CrmCustomer }): React.ReactNode {
  const regions = regionNames(customer.province, customer.city, customer.area);
  if (!regions.length && !customer.address) return null;
  return <AddressMapView keywords={[regions.join(','), customer.address ?? ''].join(',')} region={regions} />;
}

/** The map below the form for a new customer. It stands there from the start, even without an address. */
export const EnteredPlace = ({ customer }: { customer: CrmCustomer }): React.ReactNode =>
  customer.province ? <CustomerPlace customer={customer} /> : <AddressMapView />;

interface Props {
  customer: CrmCustomer;
  /** Other facts, if a screen doesn't show the usual ones. */
  facts?: Fact[];
  phoneLabel?: string;
}

/** Who a customer or a lead is, how to reach them, and where they are. */
export function CustomerCard({ customer, phoneLabel, facts }: Props): React.ReactNode {
  const [hasRegions, setHasRegions] = React.useState(false);
  React.useEffect(() => {
    loadRegions().then(() => setHasRegions(true), unit.Toast.show);
  }, []);
  return (
    <>
      <CustomerHead customer={customer} />
      <KtTextList title="基本信息" list={(facts ?? customerFacts(customer, phoneLabel)).map(toRow)} />
      {hasRegions && <CustomerPlace customer={customer} />}
    </>
  );
}
