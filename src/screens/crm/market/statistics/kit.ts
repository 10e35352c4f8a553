import type { WrittenDate } from '@/core/unit/dates';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type Amount, currency, isKnown, math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { noDetail, type Owner, type Tab, tab } from '@/documents/kind';

export const periodRow: FormField = { ...periodField, attr: { placeholder: '请选择' } };

export const customerRow = (): FormField => ({
  ...choiceField(
    '客户名称',
    'customerName',
    'customerName',
    choices(crmCustomerVisit.getAnalyzeCustomerName, 'customerName', 'customerId'),
    { placeholder: '请选择' },
  ),
  required: true,
});

/** The field for a colleague. `searchName` is the server's name for the typed text, which differs between screens. */
export const staffRow = (searchName: 'condition' | 'staffName' = 'staffName'): FormField => ({
  ...choiceField('员工名称', 'staffName', searchName, choices(crmCustomerVisit.getAnalyzeStaffName, 'staffName', 'staffId'), {
    placeholder: '请选择',
  }),
  required: true,
});

/** The ids by which chosen customers and colleagues are searched for. A typed name is sent as it is. */
export const chosenIds = { customerName: 'customerId', staffName: 'staffId' };

/** A list of figures, which is searched by period and has no buttons. */
export const figures = <Row>(entry: Omit<Tab<Row>, 'detail'> & Partial<Pick<Tab<Row>, 'detail'>>): Tab<any> =>
  tab<Row>({ detail: noDetail, search: () => [periodRow], total: (count) => `共有${count}条信息`, ...entry });

interface Named {
  customerName?: string;
  logoUrl?: string;
  createDate?: WrittenDate;
}

export const customerOwner = ({ customerName, logoUrl, createDate }: Named): Owner => ({
  company: { name: customerName, avatar: logoUrl, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
});

/** An amount in yuan, shown as "2.50万元". */
export const tenThousands = (money: Amount): string =>
  isKnown(money) ? `${currency(math.divide(money, 10_000), { prefix: '' })}万元` : '';
