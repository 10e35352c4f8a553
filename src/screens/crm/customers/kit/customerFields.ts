import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { choices, type Named, select } from '@/components/form/lookup';
import { customerSources } from '@/vocabulary/customerSources';

/*
 * Rows that the forms for customers and leads share. The row for the recommender is only needed for
 * the source `introduced`: a dialog unlocks that row for this source, and empties it if the source changes.
 */

export const marketField = (): Named<'supermarket'> =>
  select('所在市场', 'supermarket', 'marketName', choices(crmCustomerVisit.getMarketNameForPage, 'marketName', 'marketName'));

export const industryField = (): Named<'business'> => ({
  ...select('行业细分', 'business', 'industryName', choices(crmCustomerVisit.getIndustryForPage, 'industryName', 'industryName')),
  required: true,
});

/** The field for somebody of the sales departments. */
export const sellerField = (): Named<'manager'> =>
  staffField('销售主管', 'manager', {
    from: call(vodidiHuman.getStaffListByDepartmentPropertyEnum, { departmentPropertyEnum: 'sale' }),
    placeholder: '请选择销售主管',
  });

export const sourceField = (): Named<'source'> => ({
  type: 'picker',
  title: '来源',
  name: 'source',
  required: true,
  attr: { items: customerSources, placeholder: '请选择来源' },
});

export const recommenderField = (): Named<'recommendPerson'> =>
  select(
    '推荐人',
    'recommendPerson',
    'recommendPerson',
    choices(
      crmCustomerVisit.getrecommendPersonPageList,
      (name) => name,
      (name) => name,
    ),
  );
