import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { type Call, call, prepared } from '@/api/endpoint';
import type { OwnRecord, StaffFile } from '@/api/records/people/staffFile';
import { vodidiHuman } from '@/api/vodidiHuman';
import { KtTextItems } from '@/components/card/KtTextItem';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { phoneField } from '@/components/form/phoneField';
import { role } from '@/components/theme';
import { regexp } from '@/core/regexp';
import { addressParts } from '@/core/regions';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type CardProps, type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { withUnitName } from '@/vocabulary/quantities';
import { maskedIdentity, maskedPhone } from './masks';

/** Users need no permission to change their own record. */
const changing = { point: '修改', needed: 'never', done: '更新成功' } as const;

/** Reads the record again before it is sent, since it is saved as a whole: other changes would be undone. */
const update = (changed: Partial<OwnRecord>): Call =>
  prepared(async () => {
    const { staff } = (await vodidiHuman.selectStaffInfoByToken({})) ?? {};
    if (!staff) throw '没有取到个人资料，请重试';
    return call(vodidiHuman.staffUpdate, { ...staff, ...changed });
  });

const changeMarriage = operation({
  ...changing,
  ask: ({ marry }: OwnRecord) =>
    form<{ marry: Choice }>(
      '修改婚姻状态',
      [
        {
          type: 'picker',
          title: '婚姻状态',
          name: 'marry',
          required: true,
          attr: { items: ['未婚', '已婚'].map((label) => ({ label, value: label })) },
        },
      ],
      { marry },
    ),
  send: (_staff, { marry }) => update({ marry: marry.value }),
});

const addressFields: FormField<{ city: Chosen<{ value: Choice[] }>; address: Choice }>[] = [
  { type: 'city', title: '地址', name: 'city', required: true },
  { type: 'input', title: '详细地址', name: 'address', required: true },
];

const changeAddress = operation({
  ...changing,
  ask: ({ province, provinceCode, market, marketCode, distinguish, distinguishCode, address }: OwnRecord) => {
    const path = [
      { label: province, value: provinceCode },
      { label: market, value: marketCode },
      { label: distinguish, value: distinguishCode },
    ].filter(({ value }) => value);
    return form('修改居住地址', addressFields, { city: path, address });
  },
  send: (_staff, { city, address }) => {
    // Some cities have no districts.
    const [province, market, distinguish] = city.value;
    return update({
      province: province?.label,
      provinceCode: province?.value,
      market: market?.label ?? '',
      marketCode: market?.value ?? '',
      distinguish: distinguish?.label ?? '',
      distinguishCode: distinguish?.value ?? '',
      address: textOf(address),
    });
  },
});

const changePhone = operation({
  ...changing,
  ask: ({ phone }: OwnRecord) =>
    form<{ phone: Choice }>('修改联系方式', [{ ...phoneField('联系方式', 'phone'), required: true }], { phone }),
  send: (_staff, values) => {
    const phone = textOf(values.phone);
    if (!regexp.phone.test(phone)) throw '联系方式格式有误';
    return update({ phone });
  },
});

const sexes: Record<string, string | undefined> = { MAN: '男', GIRL: '女' };

/** The age, or an empty text if it is unknown. */
const ageOf = (birthDate: OwnRecord['birthDate']): string => {
  const years = unit.dateDiff(birthDate, Date.now(), 'year');
  return years >= 0 ? `${years}岁` : '';
};

/** The facts of the user's own record, card by card. */
const ownFacts: ((staff: OwnRecord, page: Page) => Fact[])[] = [
  ({ staffName, staffNo, departmentName, positionName }) => [
    ['员工姓名', staffName],
    ['工号', staffNo],
    ['部门', departmentName],
    ['岗位', positionName],
  ],
  ({ sex, birthDate, identityCard }) => [
    ['性别', sexes[sex ?? ''] ?? '未知'],
    ['年龄', ageOf(birthDate)],
    ['出生日期', unit.formatDate(birthDate)],
    ['身份证号', maskedIdentity(identityCard)],
  ],
  (staff, page) => [
    ['入职日期', unit.formatDate(staff.inductionTime)],
    { label: '婚姻状态', value: staff.marry, ...changedBy(changeMarriage, staff, page) },
    {
      label: '居住地址',
      ...changedBy(changeAddress, staff, page),
      value: addressParts(staff.province, staff.market, staff.distinguish, staff.address).join(''),
    },
    { label: '联系方式', value: maskedPhone(staff.phone), ...changedBy(changePhone, staff, page) },
  ],
];

const FactsCard = <Doc,>({ doc, tab: shown, page }: CardProps<Doc>): React.ReactNode => (
  <View style={styles.card}>
    <KtTextItems rows={(shown.facts?.(doc, page) ?? []).map(toRow)} />
  </View>
);

/** A tab with one part of the user's file, which the server sends as a whole. */
const partOf = <Row extends object>(title: string, read: (file: StaffFile) => Row[] | undefined, facts: Tab<Row>['facts']) =>
  tab<Row>({
    title,
    list: { method: async () => ({ records: read((await vodidiHuman.selectStaffInfoByToken({})) ?? {}) ?? [] }), body: {} },
    detail: noDetail,
    total: () => '',
    Card: FactsCard,
    facts,
  });

const period = ({ staDate, endDate }: { staDate?: WrittenDate; endDate?: WrittenDate }): string =>
  [staDate, endDate].map((date) => unit.formatDate(date)).join(' ~ ');

/** The signed-in user's file in the company. */
export const profile: Kind = {
  title: '个人资料',
  tabs: [
    partOf(
      '基本信息',
      ({ staff = {} }) => ownFacts.map((factsOf) => ({ staff, factsOf })),
      ({ staff, factsOf }, page) => factsOf(staff, page),
    ),
    partOf(
      '教育背景',
      ({ educationalList }) => educationalList,
      (education) => [
        ['时间', period(education)],
        ['学校', education.schoolName],
        ['专业', education.specialty],
        ['学历', education.educationalBackground],
      ],
    ),
    partOf(
      '资格证书',
      ({ qualificationList }) => qualificationList,
      ({ qualificationName, level, institution, datetime }) => [
        ['证书名称', qualificationName],
        ['等级', level],
        ['发证机构', institution],
        ['发证时间', unit.formatDate(datetime)],
      ],
    ),
    partOf(
      '工作经历',
      ({ workExperienceList }) => workExperienceList,
      (experience) => [
        ['起止时间', period(experience)],
        ['单位名称', experience.corporateName],
        ['任职部门', experience.department],
        ['任职岗位', experience.position],
      ],
    ),
    partOf(
      '社会关系',
      ({ socialRelationsList }) => socialRelationsList,
      ({ family, relation, age, corporateName, position, phone }) => [
        ['家庭成员', family],
        ['关系', relation],
        ['年龄', withUnitName(age, '岁')],
        ['所在单位', corporateName],
        ['职务', position],
        ['电话', maskedPhone(phone)],
      ],
    ),
    partOf(
      '调动信息',
      ({ positionChangeList }) => positionChangeList,
      ({ createDate, staffNo, staffName, originalPositionName, positionName, approveStaffName }) => [
        ['时间', unit.formatDate(createDate)],
        ['工号', staffNo],
        ['姓名', staffName],
        ['调动前岗位', originalPositionName],
        ['调动后岗位', positionName],
        ['审批人', approveStaffName],
      ],
    ),
  ],
};

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
});
