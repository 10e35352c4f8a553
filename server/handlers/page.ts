import type { Body } from './handler';

/** The names that methods use for the number and size of a page. `checkPages` has already refused wrong ones. */
const numberNames = ['current', 'currentPage', 'pageIndex', 'currPage', 'changePage', 'number'];
const sizeNames = ['size', 'pageSize', 'pages'];

const read = (asked: Body, names: string[], otherwise: number): number =>
  Number(names.map((name) => asked[name]).find(Boolean)) || otherwise;

/** One page of records, with the field names of both the newer and the older methods. */
export function page<Row>(rows: Row[], asked: object) {
  const number = read(asked, numberNames, 1);
  const length = read(asked, sizeNames, 20);
  const shown = rows.slice((number - 1) * length, number * length);
  const pages = Math.max(1, Math.ceil(rows.length / length));
  return {
    itemList: shown,
    records: shown,
    currentPage: number,
    current: number,
    totalPage: pages,
    pages,
    totalNum: rows.length,
    total: rows.length,
  };
}
