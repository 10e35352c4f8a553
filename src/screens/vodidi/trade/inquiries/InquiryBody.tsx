import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Inquiry, InquiryState } from '@/api/records/trade/inquiries';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { type BodyProps, valueOf } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { formatItem, isOffered, latestItems, type Step, stepsOf } from './inquiryStates';

const StepBlock = ({ title, operator, sections }: Step): React.ReactNode => (
  <View style={styles.step}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.quiet}>{operator}</Text>
    </View>
    {sections.map((section, place) => (
      <View key={place}>
        {section.title && <Text style={styles.quiet}>{section.title}</Text>}
        {section.rows.map((row, index) => (
          <Text key={index} selectable style={styles.text}>
            {row}
          </Text>
        ))}
      </View>
    ))}
  </View>
);

/** An inquiry with its terms, or with the whole course of the bargaining. */
export function InquiryBody({ doc: inquiry, tab }: BodyProps<Inquiry>): React.ReactNode {
  const state = valueOf(tab) as InquiryState;
  const owner = makerOf(inquiry);
  return (
    <>
      <KtDetailHeader type="user" staff={'person' in owner ? { user: owner.person } : undefined} />
      <View style={styles.goods}>
        <KtProductList
          title={{ left: `询盘单号：${inquiry.inquiryNo ?? '-'}`, right: inquiry.customerName }}
          list={latestItems(inquiry).map((line) => formatItem(line, inquiry, state))}
          priceFormat={false}
        />
      </View>
      {isOffered(state) ? (
        <KtTextList title="交易基本条款报盘/还盘">
          {stepsOf(inquiry, state).map((step, index) => (
            <StepBlock key={index} {...step} />
          ))}
        </KtTextList>
      ) : (
        <KtTextList
          title="交易基本条款"
          list={[
            { label: '付款方式', value: inquiry.paymentName },
            { label: '付款条件', value: inquiry.paymentType },
            { label: '交易条件', value: inquiry.transactionTerms },
            { label: '备注', value: inquiry.notes },
          ]}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  goods: { marginBottom: 8, backgroundColor: role.surface },
  step: { paddingVertical: 8, paddingHorizontal: 12, borderBottomWidth: 1, borderColor: role.line },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { fontSize: 14, lineHeight: 24, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 24, color: role.ink },
  quiet: { fontSize: 14, lineHeight: 24, color: role.quiet },
});
