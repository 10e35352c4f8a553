import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ClaimedCosts, ClaimFile, ClaimLine, Trip, TripLeg } from '@/api/records/people/trips';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { LinesTable } from '@/components/form/LinesTable';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { toRow } from '@/documents/facts';
import type { BodyProps } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { SumLine } from '@/documents/SumLine';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { costName, invoiceName } from './claims';
import { datesOf, placesOf, realityOf } from './legs';
import { isApprover } from './tripFacts';

interface LegProps {
  leg: TripLeg;
  isChosen: boolean;
  /** Undefined if nothing can be done with this leg. */
  onChoose?: () => void;
}

function Leg({ leg, isChosen, onChoose }: LegProps): React.ReactNode {
  const reality = realityOf(leg);
  const texts = (
    <View style={styles.texts}>
      <Text style={styles.dates}>{datesOf(leg)}</Text>
      <Text style={styles.text}>{placesOf(leg)}</Text>
      <Text style={styles.text}>{leg.purpose ?? ''}</Text>
      {Boolean(reality) && <Text style={styles.quiet}>实际：{reality}</Text>}
      {Boolean(leg.billBxNo) && <Text style={styles.quiet}>已报销：{leg.billBxNo}</Text>}
    </View>
  );
  if (!onChoose) return <View style={styles.leg}>{texts}</View>;
  return (
    <Touch
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isChosen }}
      accessibilityLabel={`选择${datesOf(leg)}`}
      onPress={onChoose}
      style={styles.leg}
    >
      <Tick isChosen={isChosen} />
      {texts}
    </Touch>
  );
}

const costColumns: TableColumn<ClaimLine>[] = [
  { name: '费用名称', width: 0.27, render: ({ row }) => costName(row.item) },
  {
    name: '费用单位',
    width: 0.37,
    align: 'left',
    render: ({ row }) => [row.consumptionLocationName, invoiceName(row.receiptType)].filter(Boolean).join('\n'),
  },
  { name: '张数', width: 48, render: ({ row }) => String(row.receiptCount ?? 0) },
  { name: '金额', width: 0.36, align: 'right', render: ({ row }) => knownCurrency(row.money, { prefix: '' }) ?? '--' },
];

const fileColumns: TableColumn<ClaimFile>[] = [
  { name: '序号', width: 100, render: ({ index }) => unit.serialNumber(index + 1, 2) },
  { name: '附件名称', render: ({ row }) => <AccessoryPreview files={[row.attUrl ?? '']} name={row.attName} /> },
];

/** The parts that a detail shows. */
interface Shown {
  legs?: boolean;
  costs?: boolean;
  files?: boolean;
  /** Whether something can be done with a leg. */
  canChoose?: (leg: TripLeg) => boolean;
}

type ShownTrip = Parameters<typeof makerOf>[0] & Pick<Trip, 'businessTripDeteilList' | 'staffNo'> & ClaimedCosts;

export const tripBody = ({ legs, costs, files, canChoose }: Shown) =>
  function TripBody<Doc extends ShownTrip>({ doc, tab, page, steps, ticks, onTick }: BodyProps<Doc>): React.ReactNode {
    const owner = makerOf(doc);
    const drawing = { ...tab, ...tab.onDetail };
    const facts = drawing.facts?.(doc, page) ?? [];
    const sum = drawing.sum?.(doc, page);
    const shown = (legs && doc.businessTripDeteilList) || [];
    const isOpen = (leg: TripLeg): boolean => Boolean(canChoose?.(leg)) && !isApprover(doc, page);
    const press = (index: number): void => onTick(shown.map((_leg, place) => Boolean(ticks[place]) !== (place === index)));
    return (
      <>
        {'person' in owner && <KtDetailHeader staff={{ user: owner.person }} textList={facts.map(toRow)} />}
        {shown.length > 0 && (
          <KtTextList title={shown.some(isOpen) ? '行程（请勾选要处理的）' : '行程'}>
            {shown.map((leg, index) => (
              <Leg
                key={leg.businessTripDeteilId ?? index}
                leg={leg}
                isChosen={Boolean(ticks[index])}
                onChoose={isOpen(leg) ? () => press(index) : undefined}
              />
            ))}
          </KtTextList>
        )}
        {costs && <LinesTable title="报销明细" columns={costColumns} lines={doc.businessTripWipeList ?? []} />}
        {sum !== undefined && <SumLine text={sum} />}
        {files && <LinesTable title="附件" columns={fileColumns} lines={doc.businessTripAttrList ?? []} />}
        <KtApprovalLine list={steps} row={{ createDate: doc.createDate }} />
      </>
    );
  };

const styles = StyleSheet.create({
  leg: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  dates: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
