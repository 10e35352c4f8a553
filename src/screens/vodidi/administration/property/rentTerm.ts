import dayjs from 'dayjs';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';
import type { Validity } from '../kit/validity';

export interface RentForm extends Validity {
  monthMoney?: Choice;
  depositMoney?: Choice;
  rentCycle?: Choice;
}

/** The number of months from the first to the last day of a lease. Throws what is wrong with the days. */
function monthsOf({ start, end }: Validity): number {
  if (!start?.value || !end?.value) throw '租期不能为空';
  const [first, last] = [dayjs(start.value), dayjs(end.value)];
  if (!last.isAfter(dayjs(), 'day')) throw '租期结束日期要大于当天';
  const months = last.diff(first, 'month') + 1;
  if (!first.add(months, 'month').subtract(1, 'day').isSame(last, 'day')) throw '租期开始、结束日期必须为整月';
  return months;
}

/** The terms of a lease. Throws what is wrong: the period has to be a multiple of the cycle in which the rent is paid. */
export function rentTerms(values: RentForm) {
  const monthMoney = textOf(values.monthMoney) || undefined;
  const depositMoney = textOf(values.depositMoney) || undefined;
  const months = monthsOf(values);
  const rentCycle = textOf(values.rentCycle);
  if (!rentCycle) throw '交租周期不能为空';
  const times = isNumber(rentCycle, { decimals: 0 }) ? months / Number(rentCycle) : 0;
  if (times < 1 || !Number.isInteger(times)) throw '租期必须为交租周期的倍数';
  return { rentStartTime: values.start?.value as string, rentEndTime: values.end?.value as string, monthMoney, depositMoney, rentCycle };
}
