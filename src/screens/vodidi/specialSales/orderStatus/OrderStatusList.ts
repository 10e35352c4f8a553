import { DocumentList } from '@/documents/DocumentList';

/** The lines of one tab. When the user changes to another tab, the search is cleared. */
export class OrderStatusList extends DocumentList {
  override componentDidUpdate({ isActive }: DocumentList['props']): void {
    const hasLeft = isActive && !this.props.isActive;
    if (hasLeft && Object.keys(this.list.searchParams).length) this.onRefresh();
  }
}
