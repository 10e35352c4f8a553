import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { VisitDetail, VisitRecord, VisitReport } from '@/api/records/crm/visits';
import { Icon } from '@/components/base/Icon';
import { Lines, type Place } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { staffField } from '@/components/business/staffFields';
import { EnteredLine } from '@/components/form/EnteredLine';
import { knownText, textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { askToSave } from '@/components/overlay/openWork';
import type { PermissionRecord } from '@/components/page/permissions';
import { SearchPermission } from '@/components/page/SearchPermission';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { ask, askedUnder, type Asked, form } from '@/documents/ask';
import { PersonDialog } from './PersonDialog';
import {
  entryFacts,
  missingSection,
  participants,
  type PersonForm,
  type PlanForm,
  planOf,
  type Section,
  sections,
  type TextForm,
  withEntry,
  wordChoice,
  wordOf,
} from './recordEntries';
import { resultField, timesOf, timeText, visitResults } from './reports';

/** The choices of the rows. Other texts can be typed. */
const visitTypes = ['首次拜访', '例行回访', '商务洽谈', '售后服务', '催收货款'];
const products = ['瓷砖', '涂料', '五金工具', '板材'];
const reviews = ['非常满意', '满意', '一般', '不满意'];

const wordField = <Name extends string>(title: string, name: Name, known: string[], required = false) =>
  ({
    type: 'select',
    title,
    name,
    required,
    attr: { list: known.map(textChoice), showSearchBar: true, showAdd: true, placeholder: '请选择或输入' },
  }) as const satisfies FormField;

interface RecordForm {
  customerName?: Choice;
  recordNumber?: Choice;
  dataStr?: Choice;
  timeStart?: Choice;
  timeEnd?: Choice;
  visitType?: Choice;
  productName?: Choice;
  customerReviews?: Choice;
  result?: Choice;
}

/** The fields of a record. In a new record, the customer and the number are given, and can only be read. */
const fieldsFor = (isNew: boolean, { dataStr, timeStart }: RecordForm): FormField<RecordForm>[] => [
  { type: isNew ? 'text' : 'input', title: '客户名称', name: 'customerName', required: !isNew, disabled: isNew, attr: { maxLen: 50 } },
  { type: isNew ? 'text' : 'input', title: '记录编号', name: 'recordNumber', disabled: isNew, attr: { maxLen: 30 } },
  { type: 'date', title: '拜访日期', name: 'dataStr', required: true },
  { type: 'time', title: '开始时间', name: 'timeStart', required: true, waitsFor: isNew && !dataStr?.value && '拜访日期' },
  {
    type: 'time',
    title: '结束时间',
    name: 'timeEnd',
    required: true,
    waitsFor: isNew && !dataStr?.value && '拜访日期',
    attr: { minDate: textOf(timeStart) },
  },
  wordField('拜访类型', 'visitType', visitTypes, true),
  wordField('拜访产品', 'productName', products),
  wordField('客户评价', 'customerReviews', reviews),
  { ...resultField, name: 'result', required: true },
];

/** The time of day without the day, which some records include. */
const hour = (moment?: string): Choice | undefined => knownText(moment?.slice(-5));

const toForm = (record: VisitReport): RecordForm => {
  const { customerName, recordNumber, dataStr, result, visitType, visitOther } = record;
  const { timeStart, timeEnd } = timesOf(record);
  return {
    customerName: knownText(customerName),
    recordNumber: knownText(recordNumber),
    dataStr: knownText(unit.formatDate(dataStr)),
    timeStart: hour(timeStart),
    timeEnd: hour(timeEnd),
    result: visitResults.find(({ value }) => value === result),
    visitType: wordChoice(visitType, visitOther),
    productName: wordChoice(record.productName, record.productOther),
    customerReviews: wordChoice(record.customerReviews, record.customerReviewsOther),
  };
};

function toReport(values: RecordForm, visitDetailDTOS: VisitDetail[]): VisitReport {
  const [visitType, visitOther] = wordOf(visitTypes, values.visitType);
  const [productName, productOther] = wordOf(products, values.productName);
  const [customerReviews, customerReviewsOther] = wordOf(reviews, values.customerReviews);
  return {
    customerName: textOf(values.customerName),
    recordNumber: textOf(values.recordNumber),
    result: values.result?.value,
    dataStr: textOf(values.dataStr),
    timeStr: timeText(textOf(values.timeStart), textOf(values.timeEnd)),
    visitType,
    visitOther,
    productName,
    productOther,
    customerReviews,
    customerReviewsOther,
    visitDetailDTOS,
  };
}

interface SectionProps {
  section: Section;
  /** The entries of all sections. */
  entries: VisitDetail[];
  onAdd: (section: Section) => void;
  onRemove: (entry: VisitDetail) => void;
}

/** The entries of one section. It isn't drawn again if only the rows above it change. */
const EntrySection = React.memo(({ section, entries, onAdd, onRemove }: SectionProps): React.ReactNode => {
  const { name, label, required } = section;
  const own = React.useMemo(() => entries.filter(({ visitDetailType }) => visitDetailType === name), [entries, name]);
  const draw = React.useCallback(
    (entry: VisitDetail, { index }: Place) => (
      <EnteredLine title={`${index + 1}`} facts={entryFacts(entry)} onDelete={() => onRemove(entry)} />
    ),
    [onRemove],
  );
  return (
    <View style={styles.section}>
      <Touch accessibilityRole="button" accessibilityLabel={`添加${label}`} onPress={() => onAdd(section)} style={styles.head}>
        <Text style={styles.title}>
          {required && <Text style={styles.mark}>*</Text>}
          {label}
        </Text>
        <Icon name="add" style={styles.icon} />
      </Touch>
      <Lines lines={own} draw={draw} />
    </View>
  );
});

const priorities = ['高', '中', '低'].map(textChoice);

interface Props extends Asked<VisitReport> {
  /** "新增" starts with the known values of the visit, "修改" with the written record. */
  title: '新增' | '修改';
  record: VisitRecord;
  customerId?: string;
}

/** The detailed record of a visit: the people, the topics, and the next steps. */
export class VisitRecordDialog extends React.Component<Props, { entries: VisitDetail[]; held: RecordForm }> {
  static override contextType = SearchPermission;
  private first = toForm(this.props.record);
  override state = { entries: this.props.record.visitDetailDTOS ?? [], held: this.first };
  private form: KtDialogPageList<RecordForm> | null = null;

  private change = ({ item, itemValues: held }: FormChange<RecordForm>): void => {
    this.setState({ held });
    const { timeStart, timeEnd } = held;
    if ((item.name !== 'timeStart' && item.name !== 'timeEnd') || !timeStart?.value || !timeEnd?.value) return;
    if (timeEnd.value > timeStart.value) return;
    this.form?.clear([item.name]);
    unit.Toast.show(item.name === 'timeStart' ? '开始时间必须小于结束时间' : '结束时间必须大于开始时间');
  };

  private submit = (): void =>
    this.form?.onSubmit((values) => {
      const { entries } = this.state;
      const missing = missingSection(entries);
      if (missing) unit.Toast.show(missing);
      else this.props.onSubmit(toReport(values, entries));
    });

  // Entries

  /** False if the entry can't be added. The user is told why. */
  private add = (section: Section, read: () => Partial<VisitDetail>): boolean => {
    try {
      const entries = withEntry(this.state.entries, section, read());
      this.setState({ entries });
      return true;
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
  };

  private remove = (entry: VisitDetail): void => {
    this.setState(({ entries }) => ({ entries: entries.filter((other) => other !== entry) }));
  };

  private enter = (section: Section): void => {
    const { customerId: companyId } = this.props;
    if (section.kind === 'text') {
      const content: FormField<TextForm> = { type: 'input', title: '内容', name: 'content', required: true };
      const question = form<TextForm>('填写', [{ ...content, attr: { placeholder: '请填写内容', numberOfLines: 5, maxLen: 200 } }]);
      void ask(question, async (values) => this.add(section, () => ({ content: textOf(values.content) })));
    } else if (section.kind === 'plan') {
      const question = form<PlanForm>(section.label, [
        { type: 'input', title: '待办事项', name: 'todoContent', required: true, attr: { maxLen: 50 } },
        staffField('负责人', 'staffName'),
        { type: 'date', title: '计划完成时间', name: 'planCompletionTime', required: true },
        { type: 'picker', title: '优先级', name: 'priority', required: true, attr: { items: priorities } },
        { type: 'input', title: '内容', name: 'content', attr: { numberOfLines: 3, maxLen: 200 } },
      ]);
      void ask(askedUnder(this.context as PermissionRecord, question), async (values) => this.add(section, () => planOf(values)));
    } else {
      const isOwn = section.name === participants;
      const chosen = staffField('姓名', 'staffName', {
        ...(!isOwn && { from: call(crmCustomerVisit.getCustomerStaffRole, { companyId, flag: true }) }),
        showAdd: true,
        placeholder: '请选择或输入',
      });
      // If only the name of a customer is known, its people can't be offered, and a name is typed.
      const typed: FormField<PersonForm> = { type: 'input', title: '姓名', name: 'staffName', required: true, attr: { maxLen: 20 } };
      const question = (asked: Asked<void>) => (
        <PersonDialog
          title={section.label}
          name={isOwn || companyId ? chosen : typed}
          canGoOn={isOwn}
          add={(read) => this.add(section, read)}
          close={asked.close}
        />
      );
      void ask(askedUnder(this.context as PermissionRecord, question), async () => true);
    }
  };

  override render(): React.ReactNode {
    const { title, record, close } = this.props;
    const { entries, held } = this.state;
    return (
      <KtDialog
        title={title}
        holds={() => held !== this.first || !unit.isEqual(entries, record.visitDetailDTOS ?? [])}
        onSubmit={this.submit}
        back={() => askToSave(this.submit, close)}
        close={close}
      >
        <KtDialogPageList<RecordForm>
          ref={(form) => void (this.form = form)}
          list={fieldsFor(title === '新增', held)}
          itemValue={this.first}
          onChange={this.change}
        />
        {sections.map((section) => (
          <EntrySection key={section.name} section={section} entries={entries} onAdd={this.enter} onRemove={this.remove} />
        ))}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  section: { marginTop: 8 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 12, backgroundColor: role.surface },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  mark: { color: role.danger },
  icon: { fontSize: 20, color: role.action },
});
