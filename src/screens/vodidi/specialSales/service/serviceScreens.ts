import { demoDetail } from '@/components/page/DemoStub';
import { detailOf, listOf } from '@/documents/screens';
import { processingFees } from './processingFees';
import { serviceOrders } from './serviceOrders';

export const VodidiSaleServiceOrder = listOf(serviceOrders);
export const VodidiSaleServiceOrderDetail = detailOf(serviceOrders);

export const VodidiSaleProcessingFee = listOf(processingFees);
export const VodidiSaleProcessingFeeDetail = demoDetail('加工费-详情');
