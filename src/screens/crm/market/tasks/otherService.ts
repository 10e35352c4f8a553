/*
 * Shows the people of a service in two lists, which differ only in title and `type`. Both read the
 * same endpoint with the id of the service from the route. The list with type `1` also offers an
 * operation that asks for a result and sends it for the chosen row.
 */
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmTask, ServiceStaff } from '@/api/records/crm/tasks';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { withStaff } from '../../customers/visits/visits';
import { TaskName } from './TaskName';

const handle = operation({
  point: '新增',
  needed: 'never',
  title: '办理',
  isSilent: true,
  // An empty text counts as no result too, so only a row with a filled result is left out.
  isFor: ({ handlingResult }: ServiceStaff) => !handlingResult,
  // Depends on the state of the service, not on the row. The value must match the running state in
  // `serviceStates`, which arrives as `tabValue`.
  allows: (_staff, { routeParams }) => routeParams.tabValue === 'Have_inHand',
  ask: () =>
    form<{ result: Choice }>('办理', [
      {
        type: 'input',
        title: '办理结果',
        name: 'result',
        required: true,
        attr: { placeholder: '请填写调查结果', numberOfLines: 3, maxLen: 50 },
      },
    ]),
  // The row's `id` identifies the person's part in the service, and `otherServiceId` the service
  // itself. The request names them differently, so they must not be swapped.
  send: ({ id, otherServiceId }, { result }: { result: Choice }) =>
    call(crmCustomerVisit.handling, { serviceStaffId: id, serviceId: otherServiceId, handlingResult: textOf(result) }),
});

const peopleOf = (title: string, type: '0' | '1'): Kind<ServiceStaff> => ({
  title,
  subject: { value: type },
  tabs: [
    tab<ServiceStaff>({
      title,
      value: type,
      detail: noDetail,
      complete: withStaff,
      Head: TaskName,
      total: (count) => `共有${count}项服务`,
      list: ({ routeParams }: Page) =>
        call(crmCustomerVisit.getOtherServiceStaffPage, { otherServiceId: (routeParams as CrmTask).id, type }),
      // The name is taken from the loaded `staff`, then from the row, then `-`. It stands after
      // the spread, as otherwise an empty name in `staff` would win.
      owner: ({ staff, staffName, createDate }) => ({
        person: {
          ...staff,
          staffName: staff?.staffName || staffName || '-',
          tel: staff?.phone,
          date: unit.formatDate(createDate, 'YYYY.MM.DD'),
        },
      }),
      facts: ({ serviceContent, handlingResult }) => [
        ['服务内容', serviceContent],
        ['办理结果', handlingResult],
      ],
      operations: type === '1' ? [handle] : [],
    }),
  ],
});

/** The people who take part in a service, and the user's own part in it. */
export const otherServiceTask = [peopleOf('参加人员', '0'), peopleOf('我的服务', '1')];
