import type { CompanyInfo } from '@/api/records/account/companyRecord';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import type { Owner } from './kind';

/** The company whose document it is, and since which day. */
export const companyOwner = (name: string | undefined, createDate: DateValue, format = 'YYYY-MM-DD'): Owner => ({
  company: { name, date: unit.formatDate(createDate, format) },
});

/** The customer who wants something, and since when. */
export const customerOwner = (name: string | undefined, createDate: DateValue): Owner => companyOwner(name, createDate, 'YYYY-MM-DD HH:mm');

interface Ordered {
  /** What the server knows of the other side. */
  companyInfo?: CompanyInfo;
  createDate?: DateValue;
}

/** The other side of an order with its logo and phone number, and since when. */
export const partnerOwner = (name: string | undefined, { companyInfo, createDate }: Ordered): Owner => ({
  company: { name, avatar: companyInfo?.logoUrl, tel: companyInfo?.phone, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});
