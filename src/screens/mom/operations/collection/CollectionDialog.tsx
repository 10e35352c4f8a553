import React from 'react';
import { momProduction } from '@/api/momProduction';
import type { CollectedItem, Collection } from '@/api/records/mom/collections';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { withRel } from '@/components/page/permissions';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { NumberedQuantity } from '../../kit/NumberedQuantity';
import { procedureOf } from '../../kit/rows';
import { memberKey } from '../../kit/groupStaff';
import { firstPage } from '../../kit/search';
import { addCollected, type CollectForm, type CollectHead, numbersOf } from './collected';

interface Props extends Asked<Entered<CollectHead, CollectedItem>> {
  page: Page;
  /** The collection that is changed. */
  collection?: Collection;
}

/** Who has made which defective pieces, all of one product and in one box. */
export class CollectionDialog extends React.Component<Props> {
  private dialog: LinesDialog<CollectHead, CollectedItem, CollectForm> | null = null;

  private more = () => withRel({ collectState: 'WAIT_APPROVE' } as const, this.props.page.permissions.perSearchRel);

  /** What each row of an entry offers, by the product and the rows above it. */
  private offers({ productName: product }: CollectHead, { groupName: team, procedureName: procedure }: Partial<CollectForm>) {
    const productId = product?.productId;
    const groupId = team?.groupId;
    const ofTeam = () => ({ ...this.more(), groupId, productId });
    return {
      teams: choices(momProduction.selectCollectGroupName, 'groupName', 'groupId', () => ({ ...this.more(), productId })),
      procedures: choices(momProduction.selectCollectProcedureName, procedureOf, procedureOf, ofTeam),
      staff: choices(momProduction.selectCollectStaff, 'staffName', memberKey, () => ({ ...this.more(), groupId })),
      numbers: choices(momProduction.selectCollectSortNo, 'sortNo', 'sortNo', () => ({
        ...ofTeam(),
        procedureName: procedure?.procedureName,
      })),
    };
  }

  private scanBox = (): void => void scannerLayer.showScanner(({ barcodeNum }) => this.dialog?.fillHead({ collectSn: barcodeNum }));

  private head = ({ lines }: Entered<CollectHead, CollectedItem>): FormField<CollectHead>[] => {
    const products = choices(momProduction.selectCollectProductName, 'productName', 'productId', this.more);
    return [
      {
        type: 'input',
        title: '周转箱编号',
        name: 'collectSn',
        required: true,
        disabled: Boolean(this.props.collection),
        onScan: this.scanBox,
        attr: { placeholder: '请输入或扫码' },
      },
      { ...choiceField('产品名称', 'productName', 'productName', products), required: true, disabled: lines.length > 0 },
    ];
  };

  private fields = ({ head, begun }: { head: CollectHead; begun: Partial<CollectForm> }): FormField<CollectForm>[] => {
    const { teams, procedures, staff, numbers } = this.offers(head, begun);
    const refusal = () => (head.productName?.value ? undefined : '请先选择产品名称');
    const ofTeam = { row: 'groupName', as: 'groupId', isNeeded: true };
    const ofProcedure = { row: 'procedureName', as: 'procedureName', isNeeded: true };
    return [
      {
        ...choiceField('生产班组', 'groupName', 'groupName', teams, { refusal }),
        required: true,
        propose: (held) => this.chooseOnly(head, held),
      },
      {
        ...choiceField('工序名称', 'procedureName', 'procedureName', procedures),
        required: true,
        within: ofTeam,
        follow: (held) => this.readNumbers(head, held),
      },
      { ...choiceField('员工姓名', 'staffName', 'staffName', staff, { showSearchBar: false }), required: true, within: ofTeam },
      begun.isNumbered
        ? {
            ...choiceField('序列号', 'sortNo', 'sortNo', numbers, { placeholder: '请选择', multiple: true, showAll: false }),
            required: true,
            within: ofProcedure,
          }
        : {
            type: 'input',
            title: '数量',
            name: 'number',
            required: true,
            within: ofProcedure,
            number: 'byScreen',
            attr: { placeholder: '请输入', suffix: head.productName?.baseUnitName || '单位' },
          },
    ];
  };

  /** If a team has only one procedure or one worker, it is chosen automatically. */
  private async chooseOnly(head: CollectHead, held: Partial<CollectForm>) {
    if (!held.groupName?.value) return undefined;
    const { procedures, staff } = this.offers(head, held);
    const only = async (load: ChoiceLoader): Promise<Choice | undefined> => {
      const { rows } = readPage<Choice>(await load(firstPage));
      return rows.length === 1 ? rows[0] : undefined;
    };
    const [procedureName, staffName] = await Promise.all([only(procedures), only(staff)]);
    return { procedureName, staffName };
  }

  /** Whether pieces are chosen by their numbers, or only counted. */
  private async readNumbers(head: CollectHead, held: Partial<CollectForm>) {
    if (!held.procedureName?.value) return undefined;
    return { isNumbered: readPage(await this.offers(head, held).numbers(firstPage)).rows.length > 0 };
  }

  private columns: TableColumn<CollectedItem>[] = [
    { name: '生产班组', key: 'groupName' },
    { name: '工序', render: ({ row }) => procedureOf(row) },
    { name: '员工', width: 64, key: 'staffName' },
    { name: '数量', width: 88, render: ({ row }) => <NumberedQuantity quantity={row.collectQuantity} numbers={numbersOf(row)} /> },
  ];

  override render(): React.ReactNode {
    const { collection, onSubmit, close } = this.props;
    const { collectSn, productId, productName, prodRejectsCollectItemDtoList: lines } = collection ?? {};
    return (
      <LinesDialog<CollectHead, CollectedItem, CollectForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={collection ? '修改' : '新增'}
        head={this.head}
        decisive={['productName']}
        fields={this.fields}
        add={(items, entered, head) => addCollected(items, entered, head, collection)}
        renderLines={(items, remove) => <LinesTable columns={this.columns} lines={items} onRemove={remove} />}
        given={
          collection && { head: { collectSn, productName: { ...collection, label: productName, value: productId } }, lines: lines ?? [] }
        }
        refusal="请先添加数据"
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
