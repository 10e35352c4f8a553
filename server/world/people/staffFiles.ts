/*
 * Puts together the file of a person from two sources and saves the changes a person makes to it.
 * Place of work, picture and phone come from the staff list, while personal data and the lists of
 * education, work and family are kept in told under the user name. staffFileOf merges both for
 * reading, and changeStaffFile writes each field back to the source it belongs to.
 */
import type { OwnRecord, StaffFile } from '@/api/records/people/staffFile';
import { inDays } from '../dates';
import { findStaff, type StaffMember } from '../staff';

/**
 * The parts of a file besides the person, grouped so that they can be spread into the result in
 * one go.
 */
type Lists = Omit<StaffFile, 'staff'>;

/** The personal data of some people. Of all others, only the place of work is known. */
const told: Record<string, { record: OwnRecord; lists?: Lists }> = {
  wangfang: {
    record: {
      sex: 'GIRL',
      birthDate: '1988-03-15',
      identityCard: '31011419880315002X',
      inductionTime: '2012-07-02',
      marry: '已婚',
      province: '上海市',
      provinceCode: '310000',
      market: '上海市',
      marketCode: '310100',
      distinguish: '嘉定区',
      distinguishCode: '310114',
      address: '安亭镇墨玉南路888弄12号302室',
    },
    lists: {
      educationalList: [
        { staDate: '2006-09-01', endDate: '2010-06-30', schoolName: '上海理工大学', specialty: '市场营销', educationalBackground: '本科' },
        { staDate: '2003-09-01', endDate: undefined, schoolName: '嘉定第一中学', specialty: undefined, educationalBackground: '高中' },
      ],
      qualificationList: [
        { qualificationName: '营销师', level: '二级', institution: '上海市职业技能鉴定中心', datetime: '2015-11-20' },
        { qualificationName: '机动车驾驶证', level: 'C1', institution: undefined, datetime: undefined },
      ],
      workExperienceList: [
        {
          staDate: '2010-07-12',
          endDate: '2012-06-15',
          corporateName: '上海锦程装饰材料有限公司',
          department: '市场部',
          position: '销售代表',
        },
      ],
      socialRelationsList: [
        {
          family: '李志明',
          relation: '配偶',
          age: 39,
          corporateName: '上海地铁维护保障有限公司',
          position: '工程师',
          phone: '13816627740',
        },
        { family: '王德全', relation: '父亲', age: undefined, corporateName: undefined, position: undefined, phone: '021-59561234' },
      ],
      positionChangeList: [
        {
          createDate: '2018-01-05',
          staffNo: 'ZH0004',
          staffName: '王芳',
          originalPositionName: '区域销售',
          positionName: '销售经理',
          approveStaffName: '沈国平',
        },
      ],
    },
  },
  zhoujianguo: {
    record: { sex: 'MAN', birthDate: '1975-11-02', identityCard: '320583197511020411', inductionTime: inDays(-4000), marry: '未婚' },
  },
};

/** The file of a person, as the client gets it. */
export const staffFileOf = (userName: string): StaffFile | undefined => {
  // An unknown user gives undefined as the whole result, even if told has an entry under that
  // name.
  const person = findStaff(userName);
  // For people without an entry both parts are undefined, and spreading undefined adds nothing.
  const { record, lists } = told[userName] ?? {};
  // The personal record comes last, so its fields win over those of the staff list. The picture
  // appears twice, as picture and as avatar. The lists are not copied: they are the arrays kept in
  // told.
  return person && { staff: { ...person, avatar: person.picture, ...record }, ...lists };
};

/**
 * The personal fields that a user may change. Sex, birth date, identity card and date of joining
 * are missing here, so values sent for them are ignored without an error. as const keeps the names
 * as exact keys, which lets them index both records below.
 */
const personal = ['marry', 'province', 'provinceCode', 'market', 'marketCode', 'distinguish', 'distinguishCode', 'address'] as const;

/** Saves the picture, the phone number and personal data. All other fields can only be changed by the company. */
export function changeStaffFile(userName: string, { picture, phone, ...changed }: OwnRecord): void {
  // For an unknown user this is a throwaway object: picture and phone are then dropped, while the
  // personal data is still stored below.
  const person: Partial<StaffMember> = findStaff(userName) ?? {};
  // An empty picture or phone number leaves the old one in place, so neither can be cleared.
  if (picture) person.picture = picture;
  if (phone) person.phone = phone;
  // The first change creates the entry, so that staffFileOf finds the data from then on. Existing
  // lists stay untouched.
  const { record } = (told[userName] ??= { record: {} });
  // Here just undefined means unchanged. An empty text is saved, so a person can clear the
  // address, unlike the phone number.
  for (const name of personal) if (changed[name] !== undefined) record[name] = changed[name];
}
