import type { Body } from './handler';

/** Every method has its own names for the page and its size. `checkPages` has refused those of others. */
const numberNames = ['current', 'currentPage', 'pageIndex', 'currPage', 'changePage', 'number'];
const sizeNames = ['size', 'pageSize', 'pages'];

const read = (asked: Body, names: string[], otherwise: number): number =>
  Number(names.map((name) => asked[name]).find(Boolean)) || otherwise;

/** One page of records. The server's newer and older methods name its parts differently; this answers to both. */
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
