import { groupTypes } from '@/chat/chatTypes';
import { waitingBills } from '../handlers/people/approvals';
import { page } from '../handlers/page';
import { customers } from '../world/partners';
import { type Handlers, refuse } from '../handlers/handler';
import { asUser } from './answers';
import { dateText } from './messages';
import { addGroup, groups, isMember, users } from './state';

/** The groups of one type. The client expects the number of pages under the name `total`. */
const groupsOf = (type: number) =>
  asUser((me, body: object) => {
    const own = groups.filter((group) => group.groupType === type && isMember(group, me.chatUserId));
    const rows = own.map(({ groupId, groupName, headPortrait: customerLogo, groupType, subject }) => ({
      groupId,
      groupName,
      customerLogo,
      groupType,
      ...subject,
    }));
    const { records, pages } = page(rows, body);
    return { records, total: pages };
  });

const classes = ['销售订单录入', '扫码入库', '生产报工', '请假与考勤'].map((title, index) => ({
  id: index + 1,
  title,
  type: ['销售', '仓储', '生产', '人事'][index]!,
  summary: `三分钟学会${title}`,
  videoUrl: 'sample.webm',
}));

export const yavelBusiness = {
  storageOutPlanFilter: groupsOf(groupTypes.shipment),
  beforeSellFilter: groupsOf(groupTypes.consultation),
  afterRoleFilter: groupsOf(groupTypes.afterSales),
  queryAdvisoryCompany: ({ companyName = '', ...body }) =>
    page(
      customers
        .filter((customer) => customer.companyName.includes(companyName))
        .map((customer) => ({ companyId: customer.companyId, companyName: customer.companyName })),
      body,
    ),
  createAdvisoryGroup: asUser((me, { companyId }) => {
    const company = customers.find((customer) => customer.companyId === String(companyId)) ?? refuse('往来单位不存在');
    const subject = { title: `咨询${company.shortname}`, createDate: dateText() };
    const others = users.filter(({ companyName }) => companyName === me.companyName).map(({ chatUserId }) => chatUserId);
    const group = addGroup(me.chatUserId, others, { groupName: company.shortname, groupType: groupTypes.consultation, subject });
    return { groupId: group.groupId, groupName: group.groupName };
  }),
  selectAppTypePage: (body) =>
    page(
      [...new Set(classes.map(({ type }) => type))].map((type) => ({ type })),
      body,
    ),
  selectMicroClassPage: ({ type, title = '', ...body }) =>
    page(
      classes.filter((entry) => entry.type === type && entry.title.includes(title)),
      body,
    ),
  approveUnreadDataQuery: () => ({ unReadCount: waitingBills().length }),
} satisfies Handlers['yavelBusiness'];
