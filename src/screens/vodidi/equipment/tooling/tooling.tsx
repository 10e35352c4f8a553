import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call, type Change, pagedAs } from '@/api/endpoint';
import type { ToolingApproval, ToolingBillIds, ToolingPiece, ToolingProduct } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices, type Named, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { use_parseQRCode_tooling } from '@/core/qrCodes';
import { bySwitch, type Verdict } from '@/documents/approvedKind';
import { approvalOperate } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { pieces } from '../kit/pieces';

// Pieces

export type PieceChoice = Chosen<ToolingPiece & { id?: string }>;

export const pieceLabel = ({ productName, frockProductNo }: ToolingPiece): string =>
  [productName, frockProductNo].filter(Boolean).join(' ');

/** A piece as a choice. Its id is made of the product's id and the piece's number. */
export const pieceChoice = <Piece extends ToolingPiece>(piece: Piece) => ({
  ...piece,
  label: pieceLabel(piece),
  value: `${piece.frockProductId ?? ''}${piece.frockProductNo ?? ''}`,
});

export const isSamePiece = (one: ToolingPiece, other: ToolingPiece): boolean => pieceChoice(one).value === pieceChoice(other).value;

/** The values of a row for several pieces. */
export const piecesIn = (entry?: Choice): PieceChoice[] => entry?.value ?? [];

export const sentPieces = (entry?: Choice): ToolingPiece[] =>
  piecesIn(entry).map(({ frockProductId, productName, frockProductNo, classId, className }) => ({
    frockProductId,
    productName,
    frockProductNo,
    classId,
    className,
  }));

/** The pieces of a document. A card names the first one; on a detail, a press shows all. */
export function piecesFact(pieces: ToolingPiece[] | undefined, { isDetail }: Page): Fact {
  const label = '工装信息';
  const [first, ...others] = (pieces ?? []).map(pieceLabel);
  if (!first || !others.length) return [label, first];
  const text = `${first} 等${others.length + 1}件`;
  if (!isDetail) return [label, text];
  const rows = [first, ...others].map((piece) => ({ text: piece }));
  const renderTextComponent = (): React.ReactNode => <Text style={styles.first}>{text}</Text>;
  return {
    label,
    render: () => (
      <View style={styles.pieces}>{RenderTextTips(first, rows, { placement: 'bottom-end', offset: 5, renderTextComponent })}</View>
    ),
  };
}

/** A number of pieces with its unit. Empty if it is 0 or unknown. */
export const pieceCount = (count: number | undefined, pieces?: ToolingPiece[]): string =>
  count ? `${count}${pieces?.[0]?.unitName ?? ''}` : '';

// Rows of forms

/** The types of tooling. If a company has none yet, the usual ones are created when they are first read. */
const typesBy = (value: 'id' | 'frockAttributeTypeName', asked?: { status?: string }): ChoiceLoader =>
  pagedAs(vodidiStorage.findFrockAttributeAllType, async (params) => {
    const load = choices(vodidiStorage.findFrockAttributeAllType, 'frockAttributeTypeName', value, asked);
    const found = await load(params);
    if (readPage(found).rows.length || params['selectName']) return found;
    await vodidiStorage.initFrockAttributeType();
    return load(params);
  });

/** The field for the type of tooling. Some methods know it by its id, others by its name. */
export const typeField = <Name extends string>(
  name: Name,
  value: 'id' | 'frockAttributeTypeName' = 'id',
  asked?: { status?: string },
): Named<Name> => ({ ...select('工装类型', name, 'selectName', typesBy(value, asked)), required: true });

/** The field for a tooling product. Another row has the name of its type. */
export const productField = <Name extends string>(name: Name, typeRow: string): Named<Name> => ({
  ...select('工装名称', name, 'productName', choices(vodidiStorage.findFrockAttributeProductByType, 'productName', 'frockProductId')),
  required: true,
  within: { row: typeRow, as: 'frockAttributeTypeName', isNeeded: true },
});

/** The field for the number of pieces. The number of chosen pieces is proposed. */
export const quantityField = (unitName?: string): FormField & { name: 'quantity' } => ({
  type: 'input',
  title: '数量',
  name: 'quantity',
  required: true,
  number: pieces,
  attr: { placeholder: '请填写', suffix: unitName ?? '' },
});

/** The typed quantity. Throws if it is higher than the number of chosen pieces: the others would never come back. */
export function quantityOf(entry?: Choice, chosen?: Choice): number {
  const quantity = Number(textOf(entry));
  if (quantity > piecesIn(chosen).length) throw '数量不能大于所选工装的数量';
  return quantity;
}

// Codes

export const wrongCode = '扫码对象错误，请核实后再扫';

export function readToolingCode(text: string): ReturnType<typeof use_parseQRCode_tooling> {
  const read = use_parseQRCode_tooling(text);
  if (!read.toolingId || !read.toolingNo) throw wrongCode;
  return read;
}

/** The piece with this code. */
export async function findScanned(text: string): Promise<ToolingProduct & ToolingPiece> {
  const { toolingId, toolingNo } = readToolingCode(text);
  const [product] = (await vodidiStorage.findFrockAttributeByFrockId({ productIdList: [toolingId] })) ?? [];
  if (!product?.productName) throw wrongCode;
  return { ...product, frockProductId: product.frockProductId ?? toolingId, frockProductNo: toolingNo };
}

// Approval

interface CourseMethods {
  submit: Change<ToolingBillIds & { moduleId: number }>;
  cancel: Change<ToolingBillIds>;
  approve: Change<ToolingApproval>;
  remove: Change<ToolingBillIds>;
}

interface Bill {
  id?: string;
}

/** The approval that loans and scrapped tooling share. Each has methods of its own. */
export const courseBy = (methods: CourseMethods) => ({
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' } as const,
  canReject: true,
  steps: { ...bySwitch, all: { needed: 'never' } } as const,
  submit: ({ id }: Bill, { pageId }: Page) => call(methods.submit, { ids: [id], moduleId: pageId }),
  cancel: ({ id }: Bill) => call(methods.cancel, { ids: [id] }),
  approve: ({ id }: Bill, { result, remark }: Verdict<string>) =>
    call(methods.approve, { ids: [id], approvalOperate: approvalOperate[result], approvalRemark: remark }),
  remove: ({ id }: Bill) => call(methods.remove, { ids: [id] }),
});

const styles = StyleSheet.create({
  // The row can be pressed at the height of a fingertip, and still stands in one line with its title.
  pieces: { marginVertical: -12 },
  first: { fontSize: 14, lineHeight: 20, color: role.ink },
});
