import React from 'react';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { Batch } from './kind';
import type { Operation, Page } from './operation';
import { isGranted } from './run';

interface Props {
  batch: Batch<any>;
  page: Page;
  isChoosing: boolean;
  /** How many documents are chosen. */
  chosen: number;
  onBegin: () => void;
  onEnd: () => void;
  onRun: (operation: Operation<any[]>) => void;
}

/** Below a list: first it lets the user choose documents, then it does something with them. */
export function BatchBar({ batch, page, isChoosing, chosen, onBegin, onEnd, onRun }: Props): React.ReactNode {
  const { title, operation, others = [], isOpen } = batch;
  const operations = [...(others as Operation<any>[]), operation as Operation<any>];
  // Where the boxes stand from the start, a tick from before a search may lie far below: so the button counts them.
  const buttons = operations.map((each) => ({
    title: isOpen && chosen ? `${each.title}(${chosen})` : each.title,
    disabled: !isGranted(each, page) || (isOpen && !chosen),
    onPress: () => onRun(each),
  }));
  const cancel = isOpen ? [] : [{ title: '取消', type: 'white' as const, onPress: onEnd }];
  const list = isChoosing
    ? [...cancel, ...buttons]
    : [{ title, disabled: !operations.some((each) => isGranted(each, page)), onPress: onBegin }];
  return <KtDetailButton list={list.map((button) => ({ ...button, font: 13, allowFontScaling: false }))} />;
}
