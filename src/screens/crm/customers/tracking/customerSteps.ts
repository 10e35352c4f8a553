import type { PageOf } from '@/api/endpoint';

interface Customer {
  companyId?: string;
  companyName?: string;
}

interface Listed {
  /** The customers that the list has loaded so far. */
  list?: Customer[];
  pages?: { pageIndex?: number; totalPage?: number };
}

/** The customers of a list, one after the other. The next page is loaded after the last known customer. */
export class CustomerSteps {
  index: number;
  private customers: Customer[];
  private page: number;
  private pages: number;
  private readonly first: number;

  constructor(
    { list = [], pages: { pageIndex = 1, totalPage = 1 } = {} }: Listed,
    companyId: Customer['companyId'],
    private load: (page: number) => Promise<PageOf<Customer>>,
  ) {
    this.customers = list;
    this.page = pageIndex;
    this.pages = totalPage;
    this.first = Math.max(
      0,
      list.findIndex((customer) => customer.companyId === companyId),
    );
    this.index = this.first;
  }

  get hasPrevious(): boolean {
    return this.index > 0;
  }

  get hasNext(): boolean {
    return this.index < this.customers.length - 1 || (this.customers.length > 0 && this.page < this.pages);
  }

  /** The customer at that distance from the current one, if there is one. The caller changes `index`. */
  async at(steps: number): Promise<Customer | undefined> {
    const place = this.index + steps;
    if (place === this.customers.length && this.page < this.pages) {
      const { records = [], current = this.page + 1, pages = this.pages } = await this.load(this.page + 1);
      this.customers = [...this.customers, ...records];
      this.page = current;
      this.pages = pages;
    }
    return this.customers[place];
  }

  /** Returns to the customer with whom the steps began. */
  restart(): void {
    this.index = this.first;
  }
}
