import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { product as productApi } from '@/api/product';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { LineInput } from '@/components/base/LineInput';
import { staffField } from '@/components/business/staffFields';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';
import { allDepartments, theirStaff } from '../assets/kit/assetUse';
import { type BuildingValues, isSettled, type SettledPart, withAmount } from './acceptance';

/** The fields for an asset that was made by any kind of project. */
export const assetFields = (): FormField[] => [
  {
    type: 'input',
    title: '残值率',
    name: 'salvageRate',
    required: true,
    number: { decimals: 2, most: 100, length: 11, fault: '残值率为大于0小于100的浮点型' },
    attr: { placeholder: '请填写', suffix: '%' },
  },
  {
    type: 'input',
    title: '使用年限',
    name: 'useYear',
    required: true,
    number: { decimals: 0, length: 11, fault: '使用年限为非零正整数' },
    attr: { placeholder: '十年填120', suffix: '个月' },
  },
  allDepartments(),
  staffField('责任人', 'staffName', { department: 'department', from: theirStaff }),
];

const ofCategory = { row: 'assetsType', as: 'subjectId', isNeeded: true };

/** The fields for the name, the category and the unit of a new building or installation. */
function kindFields(): FormField[] {
  const units = unpaged(choices(productApi.getUnitName, 'unitName', ({ unitId }) => unitId ?? '', { unitType: 'Quantity_Unit' }));
  const goods: ChoiceLoader = pagedAs(productApi.getProgressGoodsList, ({ subjectId, ...asked }) =>
    choices(productApi.getProgressGoodsList, 'productName', 'classId', { level: 'THREE', subjectIds: [String(subjectId)] })(asked),
  );
  return [
    {
      type: 'cascader',
      title: '资产类别',
      name: 'assetsType',
      required: true,
      attr: { data: async ({ rel }) => (await vodidiFixedAssets.assets.findAssetsSubject({ rel })) ?? [] },
    },
    { ...choiceField('资产名称', 'assetName', 'productName', goods), required: true, within: ofCategory },
    { ...choiceField('单位', 'unitName', 'unitName', units, { showSearchBar: false }), required: true, within: ofCategory },
  ];
}

interface Props extends Asked<{ values: BuildingValues; parts: SettledPart[] }> {
  parts: SettledPart[];
}

/** Accepts a building or an installation: asks for the data of the new asset, and for the final price of each part. */
export function AcceptanceDialog({ parts: given, onSubmit, close }: Props): React.ReactNode {
  const [parts, setParts] = React.useState(given);
  const enter = (index: number, text: string): void =>
    setParts((known) => known.map((part, place) => (place === index ? withAmount(part, text) : part)));
  const columns: TableColumn<SettledPart>[] = [
    {
      name: '子项目',
      align: 'left',
      render: ({ row: { sonProjectNo, implementUnit } }) => (
        <>
          <Text style={styles.number}>{sonProjectNo || '-'}</Text>
          <Text style={styles.unit}>{implementUnit || '-'}</Text>
        </>
      ),
    },
    {
      name: '结算金额',
      width: 160,
      align: 'right',
      render: ({ row, index }) =>
        isSettled(row) ? (
          <View style={styles.amount}>
            <LineInput
              isBoxed
              accessibilityLabel={`${row.sonProjectNo ?? ''}结算金额`}
              placeholder="请填写"
              keyboardType="numeric"
              maxLength={12}
              selectTextOnFocus
              value={row.settlementMoney}
              onEnter={(text) => enter(index, text)}
              style={styles.input}
            />
            <Text style={styles.unit}>元</Text>
          </View>
        ) : (
          `${row.settlementMoney}元`
        ),
    },
  ];
  return (
    <KtDialog<BuildingValues>
      title="验收"
      holds={parts !== given}
      list={[...kindFields(), ...assetFields()] as FormField<BuildingValues>[]}
      onSubmit={(values) => onSubmit({ values, parts })}
      close={close}
    >
      <View style={styles.table}>
        <KtTable columns={columns} data={parts} headStyle={styles.row} bodyStyle={styles.row} />
      </View>
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  table: { marginTop: 8 },
  row: { paddingHorizontal: 6 },
  number: { fontSize: 14, lineHeight: 20, color: role.ink },
  unit: { fontSize: 14, lineHeight: 20, color: role.quiet },
  // Wide enough for the longest amount.
  input: { width: 124 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
