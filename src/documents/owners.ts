import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import type { Owner } from './kind';

/** The company whose document it is, and since which day. */
export const companyOwner = (name: string | null | undefined, createDate: DateValue, format = 'YYYY-MM-DD'): Owner => ({
  company: { name: name || '-', date: unit.formatDate(createDate, format) },
});

/** The customer who wants something, and since when. */
export const customerOwner = (name: string | null | undefined, createDate: DateValue): Owner =>
  companyOwner(name, createDate, 'YYYY-MM-DD HH:mm');
