import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmCustomer, NewTracking } from '@/api/records/crm/customers';
import { textChoice, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { operation } from '@/documents/operation';

interface TrackingForm {
  trackWay?: Choice;
  date?: Choice;
  result?: Choice;
  image?: UploadEntry[];
}

const rows = (): FormField<TrackingForm>[] => [
  {
    type: 'picker',
    title: '跟踪方式',
    name: 'trackWay',
    required: true,
    attr: { items: ['电话', '信息', '拜访', '消息', 'Email'].map(textChoice) },
  },
  { type: 'datetime', title: '下次跟踪时间', name: 'date', required: true, attr: { minDate: new Date() } },
  { type: 'input', title: '跟踪信息', name: 'result', required: true, attr: { numberOfLines: 5, maxLen: 200 } },
  { type: 'upload', title: '上传图片', name: 'image', attr: { fileType: 'image', num: 3 } },
];

/** A tracking record as the server takes it, with the supervisor's data from the customer's record. */
export function trackingOf(customer: CrmCustomer, { trackWay, date, result, image }: TrackingForm): NewTracking {
  const { saleSupervisorPhone, saleSupervisorId, saleSupervisor, saleSupervisorCode, crmCompanyId, companyId, updateDate } = customer;
  return {
    saleSupervisorPhone,
    saleSupervisorId,
    saleSupervisor,
    saleSupervisorCode,
    crmCompanyId,
    companyId,
    lastClueTime: unit.formatDate(updateDate, 'YYYY-MM-DD'),
    clueMethod: trackWay?.value,
    nextClueTime: date?.value,
    clueResult: textOf(result),
    uploadUrl: filePaths(image).join(','),
  };
}

/** Adds a tracking record to a customer or a lead. */
export const track = operation({
  point: '新增',
  needed: 'never',
  title: '跟踪',
  stays: true,
  isSilent: true,
  ofWhole: true,
  // An empty record belongs to no customer.
  isFor: ({ crmCompanyId, companyId }: CrmCustomer) => Boolean(crmCompanyId || companyId),
  ask: () => form<TrackingForm>('跟踪', rows()),
  send: (customer: CrmCustomer, entered) => call(crmCustomerVisit.addClueTrackDetail, trackingOf(customer, entered)),
});
