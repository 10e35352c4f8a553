import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { AcceptanceTest, AcceptedProcedure } from '@/api/records/mom/deliveries';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import { confirmation } from '@/documents/ask';
import { type BodyProps, type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { knowing } from '@/documents/knowing';
import { operation, type Page } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { orderCaption, prepareCaption } from '../../kit/caption';
import { ItemTables } from '../../kit/inspection/ItemTables';
import { judgmentRow } from '../../kit/inspection/records';
import { ResultLine } from '../../kit/inspection/ResultLine';
import { sendEntered } from '../../kit/inspection/sendEntered';
import { acceptanceBody, acceptanceResult, procedureSheet, type ReportForm, valueOf } from './acceptance';

type Props = BodyProps<AcceptanceTest>;

/** The values that the sheet takes from the row that opens it, as the server may leave them out. */
const known = [
  'productName',
  'sortNo',
  'produceNo',
  'createDate',
  'resultType',
  'customerName',
  'apply',
  'referenceReportNo',
  'comacProductNo',
  'diriProductNo',
] as const;

const factsOf = ({ sortNo, produceNo, resultType }: AcceptanceTest): Fact[] => [
  ['产品序列号', sortNo],
  [orderCaption(), produceNo],
  ...judgmentRow(resultType, '检验结果'),
];

function Procedure({ procedure, isAccepted }: { procedure: AcceptedProcedure; isAccepted: boolean }): React.ReactNode {
  const sheet = React.useMemo(() => procedureSheet(procedure, isAccepted), [procedure, isAccepted]);
  return (
    <>
      <Text style={styles.procedure}>工序名称：{procedure.procedureName || '-'}</Text>
      <ItemTables sheet={sheet} />
    </>
  );
}

/** What was entered into the report. */
const reportIn = ({ entered }: Page): ReportForm | undefined => (entered as { report?: ReportForm } | undefined)?.report;

/** Whether the report can be written. Some open tests can only be looked at. */
const isOpen = ({ routeParams }: Page): boolean => (routeParams as { status?: string }).status !== 'view';

const rowOf = ({ title, name, attr }: NonNullable<AcceptanceTest['reportFields']>[number]): FormField<ReportForm> => ({
  type: 'input',
  title: title ?? '',
  name,
  disabled: Boolean(attr?.disabled),
  attr: { placeholder: '' },
});

/** The findings of all procedures about a product, and the report about it. */
const bodyOf = (isAccepted: boolean) =>
  function AcceptanceSheet({ doc, page }: Props): React.ReactNode {
    const { productName, procedures, reportFields } = doc;
    const fields = reportFields ?? [];
    return (
      <>
        <UnsavedPage holds={() => Boolean(reportIn(page))} />
        <KtTextList title="产品信息" list={[['产品名称', productName] as Fact, ...factsOf(doc)].map(toRow)} />
        {procedures?.map((procedure, index) => (
          <Procedure key={index} procedure={procedure} isAccepted={isAccepted} />
        ))}
        {isAccepted || !isOpen(page) ? (
          <KtTextList title="试验报告" list={fields.map((field) => ({ label: field.title ?? '', value: valueOf(doc, field) || ' ' }))} />
        ) : (
          <KtTextList title="试验报告">
            <KtDialogPageList<ReportForm>
              list={fields.map(rowOf)}
              itemValue={Object.fromEntries(fields.map((field) => [field.name, valueOf(doc, field)]))}
              onChange={({ itemValues }) => page.enter?.({ report: itemValues })}
            />
          </KtTextList>
        )}
      </>
    );
  };

const submit = operation<AcceptanceTest>({
  point: '修改',
  needed: 'never',
  title: '提交',
  ask: ({ procedures }: AcceptanceTest) =>
    confirmation(acceptanceResult(procedures) ? '您确认要提交吗?' : '该产品没有检验结果，将判定为不合格，您确认要提交吗？'),
  isFor: (_test, page) => page.isDetail && isOpen(page),
  send: (test, _nothing, page) =>
    sendEntered(call(momProduction.acceptanceTestSubmit, acceptanceBody(test, reportIn(page))), page, 'report'),
});

const search = (): FormField[] => [
  { type: 'input', title: '产品名称', name: 'productName', attr: { placeholder: '请填写' } },
  { type: 'input', title: '产品序列号', name: 'sortNo', attr: { placeholder: '请填写' } },
];

const inState = (title: string, acceptanceTestState: 'WAIT_INSPECT' | 'ALREADY_REVIEW', more: Partial<Tab<AcceptanceTest>>) =>
  tab<AcceptanceTest>({
    title,
    value: acceptanceTestState,
    search,
    list: call(momProduction.acceptanceTestPage, { acceptanceTestState }),
    detail: (opened) => knowing(opened, known, call(momProduction.getAcceptanceTestItem, { id: opened.id })),
    owner: ({ productName, createDate }) => companyOwner(productName, createDate),
    facts: factsOf,
    Body: bodyOf(acceptanceTestState === 'ALREADY_REVIEW'),
    ...more,
  });

/** The last test of a product. The findings of its procedures can only be read, and a report is written about them. */
export const acceptanceTests: Kind<AcceptanceTest> = {
  title: '验收试验',
  detailTitle: '验收试验单',
  listRoute: 'MomOperationAcceptanceTest',
  prepare: prepareCaption,
  stateName: 'acceptanceTestState',
  tabs: [
    inState('待检验', 'WAIT_INSPECT', {
      onDetail: { Footer: ({ doc, page }) => isOpen(page) && <ResultLine result={acceptanceResult(doc.procedures)} /> },
      operations: [submit],
    }),
    inState('已检验', 'ALREADY_REVIEW', {}),
  ],
};

const styles = StyleSheet.create({ procedure: { padding: 12, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink } });
