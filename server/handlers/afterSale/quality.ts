import type { ReturnInvestigation } from '@/api/records/afterSale/returnInvestigations';
import { billNumber, daysAgo } from '../../world/dates';
import { staff } from '../../world/staff';
import { collection } from '../collection';
import type { Handlers } from '../handler';

const [first, second] = staff.map(({ staffName, staffNo }) => ({ dutyPersonName: staffName, dutyPersonNo: staffNo }));

const investigations: ReturnInvestigation[] = [
  {
    id: '1',
    status: 'WAIT_INVESTIGATE',
    businessNo: billNumber('TH', '0871', daysAgo(3)),
    productName: '仿古砖 800×800',
    customerName: '宏宇建设',
    quantity: 6,
    price: 252,
    returnReason: '表面有划痕',
  },
  // A record with many missing values
  {
    id: '2',
    status: 'WAIT_INVESTIGATE',
    businessNo: undefined,
    productName: '滚筒刷',
    customerName: undefined,
    quantity: 4,
    price: 60,
    returnReason: undefined,
  },
  {
    id: '3',
    status: 'WAIT_APPROVAL',
    businessNo: billNumber('TH', '0862', daysAgo(8)),
    productName: '内墙乳胶漆',
    customerName: '和顺装饰',
    quantity: 1200.5,
    price: 15126.3,
    returnReason: '色差',
    dutyAffiliation: '生产部',
    dutyPersonList: [first!, null, second!],
  },
  {
    id: '4',
    status: 'APPROVED',
    businessNo: billNumber('TH', '0840', daysAgo(19)),
    productName: '抛光砖 600×600',
    customerName: '东方装潢',
    quantity: 24,
    price: 444,
    returnReason: '运输破损',
    dutyAffiliation: '储运部',
    handlerOpinion: '加固包装，由承运方赔付',
    dutyPersonList: [second!],
  },
];

const { list, one } = collection(investigations, 'id');

/** Investigations into who is responsible for returned goods. */
export const returnInvestigations = {
  vodidiInspection: { pageQueryReturnInvestigation: list(), queryReturnInvestigationDetail: one },
} satisfies Handlers;
