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

type Kind = Pick<Secrecy, 'dataType'>;
type People = Pick<Secrecy, 'secrecy' | 'staff'>;

const columns: TableColumn<SecrecyExemption>[] = [
  { name: '保密范围', width: 100, render: ({ row }) => scopeOf(row.secrecy) },
  { name: '人员', render: ({ row }) => exemptLabel(row) },
];

/** Enters which information is kept secret, and who may see it all the same. */
export class SecrecyRuleDialog extends React.Component<Props, Secrecy> {
  override state: Secrecy = this.props.given ?? { exempt: [] };
  private kind: KtDialogPageList<Kind> | null = null;
  private people: KtDialogPageList<People> | null = null;

  /** The staff, with "无" before the first page. */
  private loadStaff: ChoiceLoader = pagedAs(vodidiHuman.getAllStaffByDepartmentId, async (params) => {
    const load = choices(vodidiHuman.getAllStaffByDepartmentId, exemptLabel, 'staffId');
    const { rows, page = 1, pages, total } = readPage(await load(params));
    return { itemList: page === 1 ? [nobody, ...rows] : rows, currentPage: page, totalPage: pages, totalNum: total };
  });

  private get kindFields(): FormField<Kind>[] {
    const isFixed = this.state.exempt.length > 0 || isForNobody(this.state);
    return [
      {
        type: 'picker',
        title: '保密信息',
        name: 'dataType',
        required: true,
        disabled: isFixed,
        attr: { placeholder: '请选择保密信息', items: secrets },
      },
    ];
  }

  private get peopleFields(): FormField<People>[] {
    const { dataType } = this.state;
    return [
      {
        type: 'picker',
        title: '保密范围',
        name: 'secrecy',
        required: true,
        disabled: !dataType?.value,
        attr: {
          placeholder: dataType?.value ? '请选择保密范围' : '请先选择保密信息',
          items: secrets.find(({ value }) => value === dataType?.value)?.scopes ?? [],
        },
      },
      {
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
      },
    ];
  }

  private changeKind = ({ itemValues: { dataType } }: FormChange<Kind>): void => {
    // Each kind of information has scopes of its own.
    this.people?.clear(['secrecy']);
    this.setState({ dataType, secrecy: undefined });
  };

  private changePeople = ({ itemValues }: FormChange<People>): void => {
    const { secrecy, staff } = itemValues;
    this.setState(({ exempt }) => ({ secrecy, staff, exempt: isForNobody({ staff }) ? [] : exempt }));
  };

  private add = (people: People, done?: () => void): void => {
    this.people?.clear(['staff']);
    this.setState((state) => ({ exempt: addExempt({ ...state, ...people }), staff: undefined }), done);
  };

  private remove = (place: number): void => this.setState(({ exempt }) => ({ exempt: exempt.filter((_entry, index) => index !== place) }));

  private submit = (): void => {
    const { onSubmit, staffCount } = this.props;
    const hand = (): void => onSubmit({ entered: this.state, staffCount });
    const add = (): void => this.people?.onSubmit((people) => this.add(people, hand));
    this.kind?.onSubmit(() => {
      if (isForNobody(this.state)) this.people?.onSubmit(hand);
      else settleLine(this.people, !this.state.exempt.length, add, hand);
    });
  };

  override render(): React.ReactNode {
    const { title, given, close } = this.props;
    const isNobodyExempt = isForNobody(this.state);
    return (
      <KtDialog title={title} holds={() => !unit.isEqual(this.state.exempt, given?.exempt ?? [])} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Kind>
          ref={(form) => void (this.kind = form)}
          list={this.kindFields}
          itemValue={given && { dataType: given.dataType }}
          onChange={this.changeKind}
        />
        <KtDialogPageList<People>
          ref={(form) => void (this.people = form)}
          list={this.peopleFields}
          itemValue={given && { secrecy: given.secrecy, staff: given.staff }}
          onChange={this.changePeople}
        />
        {!isNobodyExempt && (
          <>
            <KtAddBtn onPress={() => this.people?.onSubmit((people) => this.add(people))} />
            <LinesTable title="无需保密人员" columns={columns} lines={this.state.exempt} onRemove={this.remove} />
          </>
        )}
      </KtDialog>
    );
  }
}
