import { DocumentList } from '@/documents/DocumentList';

/** The lines of one tab. When the user changes to another tab, the search is cleared. */
export class OrderStatusList extends DocumentList {
  override componentDidUpdate(before: DocumentList['props']): void {
    super.componentDidUpdate(before);
    const hasLeft = before.isActive && !this.props.isActive;
    if (hasLeft && Object.keys(this.list.searchParams).length) this.onRefresh();
  }
}
