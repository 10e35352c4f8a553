import React from 'react';
import { StyleSheet } from 'react-native';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { LinesDialog } from '@/components/form/LinesDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import { getBaseUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { type ReasonForm, reasonFields } from '../returnable/reason';
import { excessFault, formatFault } from '../returnable/returnLines';
import { addReturned, type EnteredLine, type EnteredReturn, type GivenReturn, type LineForm, type ReturnHead, ruleOf } from './returnEntry';
import { headFields, lineFields } from './returnFields';
import { LinePrice, returnedProduct } from './returnItems';
import type { ReturnSide } from './returnSides';

interface Props extends Asked<EnteredReturn> {
  side: ReturnSide;
  /** The return that is changed. */
  given?: GivenReturn;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/** Asks for the goods that go back: the other company, the order, and the quantities with their prices. */
export class ReturnDialog extends React.Component<Props> {
  private reason: KtDialogPageList<ReasonForm> | null = null;
  private unanswered = new Set<unknown>();

  private add = (lines: EnteredLine[], values: LineForm): EnteredLine[] => addReturned(lines, values, this.props.side);

  /** What is wrong with a line. A quantity above the highest possible one is refused, too. */
  private faultOf = (line: EnteredLine): string | undefined => {
    const rule = ruleOf(this.props.side);
    return formatFault(line, rule) ?? excessFault(line.quantity, line, rule);
  };

  private get given() {
    const { side, rel, given } = this.props;
    return { side, rel, given, unanswered: this.unanswered };
  }

  override render(): React.ReactNode {
    const { side, given, onSubmit, close } = this.props;
    return (
      <LinesDialog<ReturnHead, EnteredLine, LineForm>
        title={given ? '修改' : '新增'}
        head={(entered) => headFields(entered, this.given)}
        decisive={['customer', 'returnMethod', 'order', 'invoiceStatus', 'taxNo']}
        fields={(entered) => lineFields(entered, this.given)}
        add={this.add}
        given={given}
        renderLines={(lines, _remove, replace) =>
          lines.length > 0 && (
            <QuantityLines
              lines={lines}
              show={returnedProduct}
              unitOf={getBaseUnitName}
              renderAbove={(line) => <LinePrice price={line.businessDealPrice} />}
              faultOf={this.faultOf}
              onChange={replace}
            />
          )
        }
        onSubmit={(entered) => onSubmit({ ...entered, reason: this.reason?.values ?? {} })}
        close={close}
      >
        {side.hasReason && (
          <KtDialogPageList<ReasonForm>
            ref={(form) => void (this.reason = form)}
            list={reasonFields()}
            itemValue={given?.reason}
            style={styles.reason}
          />
        )}
      </LinesDialog>
    );
  }
}

const styles = StyleSheet.create({ reason: { marginTop: 8 } });
