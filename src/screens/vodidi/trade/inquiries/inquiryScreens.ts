import { detailOf, listOf } from '@/documents/screens';
import { inquiries } from './inquiries';

export const VodidiInterInquiryOffer = listOf(inquiries);
export const VodidiInterInquiryOfferDetail = detailOf(inquiries);
