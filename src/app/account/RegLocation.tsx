import React from 'react';
import { StyleSheet } from 'react-native';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtTextItem } from '@/components/card/KtTextItem';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { ListPhase } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { phoneField } from '@/components/form/phoneField';
import { role } from '@/components/theme';
import { regexp } from '@/core/regexp';
import { loadRegions, regionName } from '@/core/regions';
import { unit } from '@/core/unit';
import { type CompanyRecord, isMissing } from '@/api/records/account/companyRecord';
import { type Entered, sendChange } from '@/documents/sendOnce';
import type { CompanyPlace } from './MapVerifyAddress';
import { SignUpPage } from './SignUpPage';
import { taxType } from './signUpLists';

const rows: FormField[] = [
  { type: 'picker', title: '纳税类型', name: 'companyRateType', required: true, attr: { items: taxType } },
  { type: 'input', title: '公司名称', name: 'companyName', required: true },
  { ...phoneField('公司电话', 'phone'), required: true },
  { type: 'input', title: '统一社会信用代码', name: 'socalCode', required: true },
  { type: 'city', title: '省市区', name: 'region', required: true },
  { type: 'input', title: '详细地址', name: 'address', required: true, attr: { numberOfLines: 2 } },
];

const regionOf = ({ province, city, area }: CompanyRecord) =>
  province && [...new Set([province, city, area])].filter(Boolean).map((code) => ({ label: regionName(code) ?? code, value: code }));

function read(values: FormValues): CompanyRecord {
  const text = (name: string): string => unit.trim(String(values[name]?.value ?? ''));
  // Some cities have no districts, and some provinces no cities. Then the level above is sent for the missing one.
  const [province, city = province, area = city] = (values['region']?.value ?? []) as { value?: string }[];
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

/** Many registered names have brackets: 宁波（万和）五金有限公司. */
const isCompanyName = (name = ''): boolean => regexp.cname.test(name.replace(/[()（）]/g, ''));

function faultOf(company: CompanyRecord): string | undefined {
  const fields = ['companyRateType', 'companyName', 'phone', 'socalCode', 'province', 'city', 'area', 'address'] as const;
  if (isMissing(company, [...fields])) return '请完善信息后提交';
  if (!isCompanyName(company.companyName)) return '公司名称只能包含汉字、字母、数字和括号';
  if (!regexp.phone.test(company.phone ?? '')) return '电话格式不合法';
  return regexp.creditCode.test(company.socalCode ?? '') ? undefined : '请输入正确的信用代码';
}

/** The tax type that was chosen with the registration. */
export type ChosenTaxType = Pick<CompanyRecord, 'companyRateType'>;

/** The form for the new company's address, name and registration code. */
export default class RegLocation extends React.Component<
  PageProps<ChosenTaxType & { place?: CompanyPlace }>,
  { submitting: boolean; record: CompanyRecord; filled: CompanyRecord; phase: ListPhase }
> {
  override state = { submitting: false, record: {} as CompanyRecord, filled: {} as CompanyRecord, phase: 'before' as ListPhase };
  private form: KtDialogPageList | null = null;

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    this.setState({ phase: 'before' });
    try {
      const [answer] = await Promise.all([account.getCompanyInfo({}), loadRegions()]);
      const record = answer ?? {};
      const companyRateType = record.companyRateType || this.props.route.params?.companyRateType || 'NOT_ZERO_TAX_RATE';
      this.setState({ record, filled: record, phase: 'after' }, () =>
        this.form?.replace({ ...record, companyRateType, region: regionOf(record) }),
      );
    } catch (message) {
      this.setState({ phase: 'error' });
      unit.Toast.show(message);
    }
  };

  /** The position from the map, or else from the record. Empty if it was chosen for another address. */
  private placeOf({ area, address }: CompanyRecord): Pick<CompanyRecord, 'longitude' | 'latitude'> {
    const places = [this.props.route.params?.place, this.state.record];
    const { longitude, latitude } = places.find((place) => place?.area === area && place?.address === address) ?? {};
    return { longitude, latitude };
  }

  private showMap = (): void => {
    const company = read(this.form?.values ?? {});
    const { area, address } = company;
    if (!area || !address) unit.Toast.show('请先填写省市区和详细地址');
    else this.props.navigation.navigate('MapVerifyAddress', { area, address, ...this.placeOf(company) });
  };

  private onChange = ({ itemValues }: FormChange): void => this.setState({ filled: read(itemValues) });

  private entered: Entered = {};

  private next = async (): Promise<void> => {
    const company = read(this.form?.values ?? {});
    const fault = faultOf(company);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState({ submitting: true });
    const { companyRateType, ...filled } = company;
    const sent = { ...filled, shortname: filled.companyName };
    const { navigation } = this.props;
    const isPerson = companyRateType === 'ZERO_TAX_RATE';
    const changed = isPerson
      ? call(account.accountUpdatePerson, { ...sent, ...this.placeOf(company), toExamine: true })
      : call(account.companyMessageUpdate, { ...this.state.record, ...this.placeOf(company), ...sent, companyRateType, toExamine: false });
    if (await sendChange(this.entered, changed)) {
      // Marks the form as saved, so that the user can leave the page without a question.
      this.form?.replace(this.form.values);
      if (isPerson) navigation.popTo('RegReview');
      else navigation.navigate('RegCompany');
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
        phase={this.state.phase}
        onRefresh={this.state.phase === 'error' ? this.load : undefined}
      >
        <UnsavedPage holds={() => Boolean(this.form?.isUnsaved)} />
        <KtDialogPageList ref={(form) => void (this.form = form)} list={rows} onChange={this.onChange} />
        <KtTextItem
          label="地图位置"
          value={this.placeOf(this.state.filled).longitude ? '已标注' : '去标注'}
          edit
          onPress={this.showMap}
          style={styles.place}
        />
      </SignUpPage>
    );
  }
}

const styles = StyleSheet.create({ place: { minHeight: 48, backgroundColor: role.surface } });
