import type { CompanyInfo } from '@/api/records/account/companyRecord';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import type { Owner } from './kind';

/** A company as the owner of a document, with the day on which that was made. */
export const companyOwner = (name: string | undefined, createDate: DateValue, format = 'YYYY-MM-DD'): Owner => ({
  company: { name, date: unit.formatDate(createDate, format) },
});

/** A customer as the owner of a request, with its time. */
export const customerOwner = (name: string | undefined, createDate: DateValue): Owner => companyOwner(name, createDate, 'YYYY-MM-DD HH:mm');

interface Ordered {
  /** The other side's record. */
  companyInfo?: CompanyInfo;
  createDate?: DateValue;
}

/** The other side of an order as its owner: with logo, phone number, and the time of the order. */
export const partnerOwner = (name: string | undefined, { companyInfo, createDate }: Ordered): Owner => ({
  company: { name, avatar: companyInfo?.logoUrl, tel: companyInfo?.phone, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});
