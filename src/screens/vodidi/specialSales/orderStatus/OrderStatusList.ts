import { DocumentList } from '@/documents/DocumentList';

/** The lines under one tab. Whoever changes to another one is done with the search. */
export class OrderStatusList extends DocumentList {
  override componentDidUpdate({ isActive }: DocumentList['props']): void {
    const hasLeft = isActive && !this.props.isActive;
    if (hasLeft && Object.keys(this.list.searchParams).length) this.onRefresh();
  }
}
