import { type Call, type Endpoint, type PageOf, pagedAs, type PageQuery, type Params } from '@/api/endpoint';
import type { GroupCategory, GroupQuery, SaleGroup } from '@/api/records/marketing/saleGroups';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { companyOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { withMakersFrom } from '@/documents/makers';

type Groups = Endpoint<GroupQuery & PageQuery<'pageIndex' | 'pageSize'>, PageOf<SaleGroup> | undefined>;

/** The settings for the groups of one subject, such as their server methods. */
interface Subject {
  value: string;
  title: string;
  list: Groups;
  names: Groups;
  asked: GroupQuery['groupDTO'] & { groupCategory: GroupCategory };
  /** The query for the look-up of names, if it isn't that of the list. */
  askedNames?: GroupQuery['groupDTO'];
  maker: 'createUser' | 'regUser';
}

const basicCustomers = { groupCategory: 'Customer', groupApplicationModule: 'sale_customer' } as const;

const subjects: Subject[] = [
  {
    value: 'Customer',
    title: '客户群组',
    maker: 'createUser',
    list: vodidiSale.queryCustomerGroupDetailList,
    names: vodidiSale.mainQueryAllGroupName,
    asked: { groupCategory: 'Customer' },
  },
  {
    value: 'Merchandise',
    title: '商品群组',
    maker: 'createUser',
    list: vodidiSale.queryMerchandiseGroupDetailList,
    names: vodidiSale.mainQueryAllGroupName,
    asked: { groupCategory: 'Merchandise' },
  },
  {
    value: 'Basic_Customer',
    title: '基础客户群组',
    maker: 'regUser',
    list: vodidiSale.queryCustomerGroupInfoList,
    names: vodidiSale.queryAllGroupName,
    asked: basicCustomers,
  },
  {
    value: 'Basic_Merchandise',
    title: '基础商品群组',
    maker: 'regUser',
    list: vodidiSale.queryMerchandiseGroupInfoList,
    names: vodidiSale.queryAllGroupName,
    asked: { groupCategory: 'Merchandise', groupApplicationModule: 'sale_customer' },
    askedNames: { groupCategory: 'Merchandise' },
  },
  {
    value: 'Sec_Kill_Group_Purchase',
    title: '秒杀团购客户群组',
    maker: 'regUser',
    list: vodidiSale.queryCustomerGroupInfoList,
    names: vodidiSale.queryAllGroupName,
    asked: { groupCategory: 'Customer', groupApplicationModule: 'Sec_Kill_Group_Purchase' },
  },
];

/** Reads groups. The server expects the search values in a record of their own, and none of them changes which groups are listed. */
export const groupsOf = (
  { list, asked }: Pick<Subject, 'list' | 'asked'>,
  pageTabQueryType: string,
): Call<PageOf<SaleGroup> | undefined> => ({
  method: pagedAs(
    list,
    ({ pageIndex, pageSize, rel, ...conditions }: Params & { pageIndex?: number; pageSize?: number; rel?: string } = {}) =>
      list({ pageIndex, pageSize, ...(rel && { rel }), groupDTO: { ...conditions, pageTabQueryType, ...asked } }),
  ),
  body: {},
});

/** The names of groups, as choices for a picker. */
export const groupNames = (names: Groups, asked: GroupQuery['groupDTO']): ChoiceLoader =>
  pagedAs({ pageNames: names.pageNames, asked }, ({ groupName, ...params }: Params) =>
    choices(names, 'groupName', 'groupId', { groupDTO: { ...asked, groupName: groupName as string | undefined } })({
      ...params,
      groupName,
    }),
  );

export const groupPicker = { searchName: 'groupName' } as const;

const tabOf = ({ asked, askedNames = asked, ...subject }: Subject, state: string, value: string) =>
  tab({
    title: state,
    value,
    list: groupsOf({ ...subject, asked }, value),
    complete: withMakersFrom(subject.maker),
    detail: noDetail,
    search: (): FormField[] => [
      {
        type: 'select',
        title: '群组名称',
        name: 'companyName',
        required: true,
        attr: { ...groupPicker, list: groupNames(subject.names, { ...askedNames, pageTabQueryType: value }) },
      },
      { ...periodField, attr: { placeholder: '请选择' } },
    ],
    searchNames: { companyName: 'groupId' },
    owner: ({ groupName, createDate }) => companyOwner(groupName, createDate),
    facts: ({ memberNames, staff }) => [
      [asked.groupCategory === 'Customer' ? '客户' : '商品', memberNames?.join('、')],
      ['创建人', staff?.staffName],
    ],
  });

/** Groups of customers with the same terms, and groups of products. */
export const saleGroups: Kind<SaleGroup>[] = subjects.map((subject) => ({
  title: subject.title,
  subject: { value: subject.value },
  tabs: [tabOf(subject, '使用中', 'ENABLE'), tabOf(subject, '已停用', 'DISABLE')],
}));
