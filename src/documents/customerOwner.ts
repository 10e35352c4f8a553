import { unit } from '@/core/unit';
import type { Owner } from './kind';

/** The customer who wants something, and since when. */
export const customerOwner = (name: string | null | undefined, createDate?: string | number | null): Owner => ({
  company: { name: name || '-', date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});
