import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiStorage } from '@/api/vodidiStorage';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { KtProductItem } from '@/components/card/KtProductItem';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, offeredFirst, select } from '@/components/form/lookup';
import { settleLine } from '@/components/form/settleLine';
import { onlyRow } from '@/components/list/readPage';
import { role } from '@/components/theme';
import type { ProjectNumber } from '@/api/records/issuing/installationProjects';
import { ungranted } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { productLabel } from '@/stock/productLabel';
import { stockOutLine } from '../stockOutLines';
import { addLine, type EnteredGoods, type EnteredProject, type Entry, type ProjectLine, quantityFault } from './projectLines';

interface Props extends Asked<Entry> {
  title: '申请' | '修改';
  /** The requisition that is changed. Its project stays. */
  entry?: Entry;
}

const longest = 11;

const goodsFields = ({ product }: EnteredGoods): FormField<EnteredGoods>[] => [
  {
    ...select('物料信息', 'product', 'productName', choices(vodidiStorage.getProductSelect, productLabel, 'sourceProductId')),
    required: true,
    empties: ['number'],
  },
  {
    type: 'input',
    title: '数量',
    name: 'number',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', maxLen: longest, suffix: getUnitName(product) },
  },
];

/** Asks for goods for a batch of an installation project. */
export class ProjectDialog extends React.Component<Props, { lines: ProjectLine[] }> {
  override state = { lines: this.props.entry?.lines ?? [] };
  private project: KtDialogPageList<EnteredProject> | null = null;
  private goods: KtDialogPageList<EnteredGoods> | null = null;

  /** The server knows a project by its name up to the first space. */
  private loadNumbers = choices(vodidiOrder.getProjectNoByProjectapply, 'projectNo', 'projectNo', () => ({
    projectName: String(this.project?.values.project?.value ?? '').split(' ')[0],
  }));

  /** All goods are for one project, which cannot be changed after the first of them. */
  private projectFields(): FormField<EnteredProject>[] {
    const named = ({ projectName, payBatch }: { projectName?: string; payBatch?: string }): string =>
      [projectName, payBatch].filter(Boolean).join(' ');
    const rows = [
      {
        ...select('项目名称', 'project', 'projectName', choices(vodidiOrder.getProjectNameByProjectapply, named, named)),
        empties: ['projectNo'],
        propose: this.proposeNumber,
      },
      select('项目单号', 'projectNo', 'projectNo', this.loadNumbers),
    ];
    const disabled = Boolean(this.props.entry) || this.state.lines.length > 0;
    return rows.map((row) => ({ ...row, required: true, disabled }));
  }

  /** Each project has its own numbers. If there is only one, it is chosen automatically. */
  private proposeNumber = async ({ project }: EnteredProject) => {
    const offered: Chosen<ProjectNumber>[] = project?.value ? await offeredFirst(this.loadNumbers, ungranted) : [];
    return { projectNo: onlyRow(offered) };
  };

  private add = (done?: () => void): void => {
    if (this.project?.requiredForm()) return;
    this.goods?.onSubmit((entered) => {
      try {
        this.setState({ lines: addLine(this.state.lines, entered) }, done);
        this.goods?.replace();
      } catch (fault) {
        unit.Toast.show(fault);
      }
    });
  };

  /** A faulty quantity stays in its field to be corrected. It cannot be submitted. */
  private enter(index: number, text: string): void {
    const planCount = text.trim();
    const { lines } = this.state;
    const fault = planCount && quantityFault(planCount, lines[index]?.unitType);
    if (fault) unit.Toast.show(fault);
    this.setState({ lines: lines.map((line, place) => (place === index ? { ...line, planCount } : line)) });
  }

  private remove(index: number): void {
    this.setState(({ lines }) => ({ lines: lines.filter((_line, place) => place !== index) }));
  }

  private submit = (): void => {
    const hand = (): void =>
      this.project?.onSubmit(({ project, projectNo }) => this.props.onSubmit({ project, projectNo, lines: this.state.lines }));
    settleLine(this.goods, !this.state.lines.length, () => this.add(hand), hand);
  };

  private renderLine = (line: ProjectLine, place: Place): React.ReactNode => {
    const { productName, planCount } = line;
    const quantity = (
      <View style={styles.quantity}>
        <LineInput
          accessibilityLabel={`${productName}数量`}
          placeholder="请填写"
          keyboardType="numeric"
          maxLength={longest}
          value={planCount}
          onEnter={(text) => this.enter(place.index, text)}
          isBoxed
        />
        <Text style={styles.unit}>{getUnitName(line)}</Text>
        <DeleteIcon name={productName} onPress={() => this.remove(place.index)} style={styles.bin} />
      </View>
    );
    return <KtProductItem data={{ ...stockOutLine(line, ''), quantity: '' }} right={quantity} />;
  };

  override render(): React.ReactNode {
    const { title, entry, close } = this.props;
    const { lines } = this.state;
    return (
      <KtDialog title={title} holds={() => !unit.isEqual(lines, entry?.lines ?? [])} close={close} onSubmit={this.submit}>
        <KtDialogPageList<EnteredProject>
          ref={(form) => void (this.project = form)}
          list={this.projectFields()}
          itemValue={entry && { project: entry.project, projectNo: entry.projectNo }}
        />
        <KtDialogPageList<EnteredGoods> ref={(form) => void (this.goods = form)} list={goodsFields} />
        <KtAddBtn onPress={() => this.add()} />
        {lines.length > 0 && (
          <>
            <View style={styles.lines}>
              <Lines lines={lines} draw={this.renderLine} />
            </View>
            <Text style={styles.count}>共{lines.length}件商品</Text>
          </>
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  lines: { backgroundColor: role.surface },
  quantity: { flexDirection: 'row', alignItems: 'center' },
  unit: { flexShrink: 1, marginLeft: 4, fontSize: 14, color: role.quiet },
  bin: { alignItems: 'center' },
  count: { padding: 12, textAlign: 'right', fontSize: 14, color: role.quiet, backgroundColor: role.surface },
});
