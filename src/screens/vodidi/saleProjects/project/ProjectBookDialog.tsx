import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ProjectBook } from '@/api/records/saleProjects/saleProjects';
import { KtTextItems, type TextRow } from '@/components/card/KtTextItem';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { chinNumber, getRate } from './bookFigures';
import { periodOf } from './facts';

interface Props extends Asked<void> {
  title: string;
  book: ProjectBook;
}

const money = (amount: ProjectBook['unitPrice'], unitName?: string): string =>
  amount === undefined || amount === null ? '' : unit.currency(amount, { format: true }) + (unitName ? `/${unitName}` : '');

/** The items of the book, each with a heading and its rows. */
function itemsOf(book: ProjectBook): { heading: string; rows: TextRow[] }[] {
  const { unitPrice, unitName, materialFactor } = book;
  const costs = book.costList ?? [];
  return [
    {
      heading: '项目概况',
      rows: [
        { label: '项目名称', value: book.projectName },
        { label: '客户名称', value: book.customerName },
        { label: '项目经理', value: unit.getFormatShowName([book.departmentName, book.managerName]) },
        { label: '项目周期', value: periodOf(book.projectStartDate, book.projectEndDate) },
        { label: '立项背景', value: book.background },
      ],
    },
    {
      heading: '产品与价格',
      rows: [
        { label: '产品名称', value: book.productName },
        { label: '数量', value: unit.getFormatShowName([book.orderQuantity, unitName], '') },
        { label: '预算单价', value: money(unitPrice, unitName) },
      ],
    },
    {
      heading: '成本与利润',
      rows: [
        ...costs.map(({ label, value }) => ({ label: label ?? '', value: money(value) })),
        { label: '利润率', value: costs.length ? getRate(costs, unitPrice, materialFactor ?? 1) : '' },
      ],
    },
    {
      heading: '项目计划',
      rows: (book.phaseList ?? []).map(({ phaseName, startDate, endDate, content }, index) => ({
        label: `第${chinNumber(index + 1)}阶段`,
        value: unit.getFormatShowName([phaseName, periodOf(startDate, endDate), content], '\n'),
      })),
    },
  ];
}

/** The application book of a project, as a page to read. */
export const ProjectBookDialog = ({ title, book, close }: Props): React.ReactNode => (
  <KtDialog title="立项申请书" holds={false} showButton={false} close={close}>
    <View style={styles.page}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.subtitle}>
        <Text style={styles.half}>编号：{book.projectNo ?? '-'}</Text>
        <Text style={[styles.half, styles.right]}>日期：{unit.formatDate(book.createDate) || '-'}</Text>
      </View>
      {itemsOf(book).map(({ heading, rows }, index) => (
        <View key={heading}>
          <Text style={styles.heading}>
            {chinNumber(index + 1)}、{heading}
          </Text>
          <KtTextItems rows={rows} />
        </View>
      ))}
    </View>
  </KtDialog>
);

const styles = StyleSheet.create({
  page: { margin: 8, paddingVertical: 16, borderRadius: 12, backgroundColor: role.surface },
  title: { paddingHorizontal: 12, fontSize: 18, lineHeight: 26, fontWeight: '600', textAlign: 'center', color: role.ink },
  subtitle: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  half: { flex: 1, fontSize: 12, lineHeight: 18, color: role.quiet },
  right: { textAlign: 'right' },
  heading: { paddingHorizontal: 12, paddingTop: 12, fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
});
