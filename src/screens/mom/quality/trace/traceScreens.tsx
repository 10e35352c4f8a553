import { isYes } from '@/core/flags';
import React from 'react';
import { answered, call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { Trace } from '@/api/records/mom/traces';
import { DocumentList } from '@/documents/DocumentList';
import { type BodyProps, type Kind, noDetail, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { detailOf, listOf } from '@/documents/screens';
import { prepareCaption } from '../../kit/caption';
import { ScanTrace } from './ScanTrace';
import { TraceBar, traceFacts, TraceView } from './TraceView';

const contentsOf = ({ id }: Trace, parentId?: string) => call(momCommon.selectTraceabilityItem, { id, ...(parentId && { parentId }) });

const TraceBody = ({ doc, page }: BodyProps<Trace>): React.ReactNode => (
  <TraceView
    trace={doc}
    canOpen={({ existItemFlag }) => isYes(existItemFlag)}
    open={async ({ id }) => (await page.read(contentsOf(doc, id))) ?? {}}
  />
);

const Bar = ({ page }: { page: Page }): React.ReactNode => <TraceBar buttons={[{ title: '返回', onPress: page.leave }]} />;

const scanning = '0';

/** The materials of products, with the time and the people. */
const traces: Kind<Trace> = {
  title: '产品溯源',
  detailTitle: '查看',
  listRoute: 'MomQualityProductTrace',
  prepare: prepareCaption,
  tabs: [
    tab<Trace>({ title: '扫码溯源', value: scanning, list: answered({ records: [] }), detail: noDetail }),
    tab<Trace>({
      title: '溯源信息',
      value: '1',
      list: call(momCommon.traceabilitySelectPage, {}),
      search: () => [
        { type: 'input', title: '产品名称', name: 'productName', attr: { placeholder: '请填写' } },
        { type: 'input', title: '客户名称', name: 'customerName', attr: { placeholder: '请填写' } },
      ],
      total: (count) => `共有${count}条溯源信息`,
      detail: (trace) => {
        const { method, body } = contentsOf(trace);
        return { method: async (asked) => ({ ...trace, productTraceabilityBomItemDtoList: [], ...(await method(asked)) }), body };
      },
      facts: traceFacts,
      onDetail: { Footer: Bar },
      Body: TraceBody,
    }),
  ],
};

class TracePage extends DocumentList<Trace> {
  override renderContent(): React.ReactNode {
    if (this.props.tabValue !== scanning) return super.renderContent();
    return <ScanTrace page={this} isActive={this.props.isActive !== false} />;
  }
}

export const MomQualityProductTrace = listOf(traces, TracePage);
export const MomQualityProductTraceDetail = detailOf(traces);
