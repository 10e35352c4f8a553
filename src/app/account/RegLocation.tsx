import React from 'react';
import { account } from '@/api/account';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { PageProps } from '@/components/page/pageProps';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { type CompanyRecord, isMissing } from '@/api/companyRecord';
import { SignUpPage } from './SignUpPage';
import { taxType } from './signUpLists';

const rows: FormField[] = [
  { type: 'picker', title: '纳税类型', name: 'companyRateType', required: true, attr: { items: taxType } },
  { type: 'input', title: '公司名称', name: 'companyName', required: true },
  { type: 'input', title: '公司电话', name: 'phone', required: true, attr: { keyboardType: 'phone-pad' } },
  { type: 'input', title: '统一社会信用代码', name: 'socalCode', required: true },
  { type: 'city', title: '省市区', name: 'region', required: true },
  { type: 'input', title: '详细地址', name: 'address', required: true, attr: { numberOfLines: 2 } },
];

const regionOf = ({ province, provinceName, city, cityName, area, areaName }: CompanyRecord) =>
  province && [
    { label: provinceName ?? province, value: province },
    { label: cityName ?? city, value: city },
    { label: areaName ?? area, value: area },
  ];

function read(values: FormValues): CompanyRecord {
  const text = (name: string): string => unit.trim(String(values[name]?.value ?? ''));
  const [province, city, area] = (values['region']?.value ?? []) as { value?: string }[];
  return {
    companyRateType: text('companyRateType'),
    companyName: text('companyName'),
    phone: text('phone'),
    socalCode: text('socalCode'),
    address: text('address'),
    province: province?.value,
    city: city?.value,
    area: area?.value,
  };
}

function faultOf(company: CompanyRecord): string | undefined {
  const fields = ['companyRateType', 'companyName', 'phone', 'socalCode', 'province', 'city', 'area', 'address'] as const;
  if (isMissing(company, [...fields])) return '请完善信息后提交';
  if (!regexp.cname.test(company.companyName ?? '')) return '公司名称只能包含汉字、字母和数字';
  if (!regexp.phone.test(company.phone ?? '')) return '电话格式不合法';
  return regexp.creditCode.test(company.socalCode ?? '') ? undefined : '请输入正确的信用代码';
}

/** Where the new company is, and under which name and code it is registered. */
export default class RegLocation extends React.Component<PageProps, { submitting: boolean }> {
  override state = { submitting: false };
  private form: KtDialogPageList | null = null;
  private record: CompanyRecord = {};

  override componentDidMount(): void {
    account.getCompanyInfo({}).then(
      (record) => {
        this.record = record ?? {};
        const { companyRateType, ...company } = this.record;
        this.form?.setValues({ ...company, companyRateType: companyRateType || 'NOT_ZERO_TAX_RATE', region: regionOf(this.record) });
      },
      (message) => unit.Toast.show(message),
    );
  }

  private next = async (): Promise<void> => {
    const company = read(this.form?.getValues() ?? {});
    const fault = faultOf(company);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState({ submitting: true });
    const { companyRateType, ...filled } = company;
    const sent = { ...filled, shortname: filled.companyName };
    const { longitude, latitude } = this.record;
    const { navigation } = this.props;
    try {
      if (companyRateType === 'ZERO_TAX_RATE') {
        await account.accountUpdatePerson({ ...sent, longitude, latitude, toExamine: true });
        navigation.replace('RegReview');
      } else {
        await account.companyMessageUpdate({ ...this.record, ...sent, toExamine: false });
        navigation.navigate('RegCompany');
      }
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState({ submitting: false });
  };

  override render(): React.ReactNode {
    return (
      <SignUpPage
        title="企业信息"
        step={1}
        onBack={this.props.navigation.goBack}
        submitText="下一步"
        submitting={this.state.submitting}
        onSubmit={() => void this.next()}
      >
        <KtDialogPageList ref={(form) => void (this.form = form)} list={rows} />
      </SignUpPage>
    );
  }
}
