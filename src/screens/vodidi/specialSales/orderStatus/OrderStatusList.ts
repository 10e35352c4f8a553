import { DocumentPage } from '@/documents/DocumentPage';

/** The lines under one tab. Whoever changes to another one is done with the search. */
export class OrderStatusList extends DocumentPage {
  override componentDidUpdate({ isActive }: DocumentPage['props']): void {
    const hasLeft = isActive && !this.props.isActive;
    if (hasLeft && Object.keys(this.list.searchParams).length) this.onRefresh();
  }
}
