import React from 'react';
import type { SecrecyExemption } from '@/api/records/issuing/storageRules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { unit } from '@/core/unit';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import type { Asked } from '@/documents/ask';
import { LinesTable } from '@/components/form/LinesTable';
import { pagedAs } from '@/api/endpoint';
import { settleLine } from '@/components/form/settleLine';
import { addExempt, afterTick, isForNobody, nobody, scopeOf, type Secrecy, secrets, exemptLabel } from './secrecy';

/** The entered rule, and how many people the company has. */
interface Answer {
  entered: Secrecy;
  staffCount: number;
}

interface Props extends Asked<Answer> {
  title: '新增' | '修改';
  given?: Secrecy;
  staffCount: number;
}

type Values = Omit<Secrecy, 'exempt'>;

const columns: TableColumn<SecrecyExemption>[] = [
  { name: '保密范围', width: 100, render: ({ row }) => scopeOf(row.secrecy) },
  { name: '人员', render: ({ row }) => exemptLabel(row) },
];

/** Enters which information is kept secret, and who may see it all the same. */
export class SecrecyRuleDialog extends React.Component<Props, Secrecy> {
  override state: Secrecy = this.props.given ?? { exempt: [] };
  private form: KtDialogPageList<Values> | null = null;

  /** The staff, with "无" before the first page. */
  private loadStaff: ChoiceLoader = pagedAs(vodidiHuman.getAllStaffByDepartmentId, async (params) => {
    const load = choices(vodidiHuman.getAllStaffByDepartmentId, exemptLabel, 'staffId');
    const { rows, page = 1, pages, total } = readPage(await load(params));
    return { itemList: page === 1 ? [nobody, ...rows] : rows, currentPage: page, totalPage: pages, totalNum: total };
  });

  private get staffRow(): FormField<Values> {
    return {
      type: 'select',
      title: '无需保密人员',
      name: 'staff',
      required: true,
      attr: {
        placeholder: '请选择人员',
        multiple: true,
        afterTick,
        searchName: 'staffName',
        list: this.loadStaff,
        format: (chosen: { label?: string }[]) => chosen.map(({ label }) => label).join('/'),
      },
    };
  }

  private get fields(): FormField<Values>[] {
    const { dataType, exempt } = this.state;
    return [
      {
        type: 'picker',
        title: '保密信息',
        name: 'dataType',
        required: true,
        disabled: Boolean(dataType?.value) && (exempt.length > 0 || isForNobody(this.state)),
        attr: { placeholder: '请选择保密信息', items: secrets },
      },
      {
        type: 'picker',
        title: '保密范围',
        name: 'secrecy',
        required: true,
        within: { row: 'dataType', as: 'dataType', isNeeded: true },
        attr: { placeholder: '请选择保密范围', items: secrets.find(({ value }) => value === dataType?.value)?.scopes ?? [] },
      },
      this.staffRow,
    ];
  }

  private change = ({ itemValues: { dataType, secrecy, staff } }: FormChange<Values>): void =>
    this.setState(({ exempt }) => ({ dataType, secrecy, staff, exempt: isForNobody({ staff }) ? [] : exempt }));

  private add = (entered: Values, done?: () => void): void => {
    this.form?.clear(['staff']);
    this.setState(({ exempt }) => ({ exempt: addExempt({ ...entered, exempt }), staff: undefined }), done);
  };

  private remove = (place: number): void => this.setState(({ exempt }) => ({ exempt: exempt.filter((_entry, index) => index !== place) }));

  private submit = (): void => {
    const { onSubmit, staffCount } = this.props;
    const { dataType, exempt } = this.state;
    const hand = (): void => onSubmit({ entered: this.state, staffCount });
    const add = (): void => this.form?.onSubmit((entered) => this.add(entered, hand));
    // The information comes first: the scope can't be chosen without it.
    if (!dataType?.value) this.form?.requiredForm(this.fields.slice(0, 1));
    else if (isForNobody(this.state)) this.form?.onSubmit(hand);
    // The scope stays for the next people: it is no line by itself.
    else settleLine(this.form, !exempt.length, add, hand, [this.staffRow]);
  };

  override render(): React.ReactNode {
    const { title, given, close } = this.props;
    const { exempt } = this.state;
    return (
      <KtDialog title={title} holds={() => !unit.isEqual(exempt, given?.exempt ?? [])} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Values> ref={(form) => void (this.form = form)} list={this.fields} itemValue={given} onChange={this.change} />
        {!isForNobody(this.state) && (
          <>
            <KtAddBtn onPress={() => this.form?.onSubmit((entered) => this.add(entered))} />
            <LinesTable title="无需保密人员" columns={columns} lines={exempt} onRemove={this.remove} />
          </>
        )}
      </KtDialog>
    );
  }
}
