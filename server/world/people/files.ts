import type { Material, WorkFile, WorkFolder } from '@/api/records/people/workFiles';
import { getFileType } from '@/core/fileKinds';
import { daysAgo } from '../dates';
import { customers } from '../partners';
import { idsAfter } from '../record';

/** Documents, files and videos that people keep on the server: their own ones, and those about customers. */

export interface KeptFile extends WorkFile {
  fileId: string;
  createDate: number;
  createUser: string;
  materialType: Material;
  /** The customer to whom the file belongs. */
  customerId?: string;
  /** The login names of people who have opened the file. */
  readers: string[];
  /** Whether the file can be deleted for longer than others. */
  isLongDeletable?: boolean;
}

export interface KeptFolder extends WorkFolder {
  folderId: string;
  createUser: string;
  materialType: Material;
  fileIds: string[];
}

const nextId = idsAfter(93_000);
export const files: KeptFile[] = [];
export const folders: KeptFolder[] = [];

const escaped = (text: string): string => text.replace(/[&<]/g, (sign) => (sign === '&' ? '&amp;' : '&lt;'));

/** A picture of the beginning of a text, as a data address. */
export function pictureOf(title: string, content: string): string {
  const lines = content.split('\n').flatMap((line) => line.match(/.{1,16}/g) ?? ['']);
  const drawn = lines.slice(0, 9).map((line, index) => `<text x="12" y="${58 + index * 16}" font-size="11">${escaped(line)}</text>`);
  const heading = `<text x="12" y="30" font-size="16" font-weight="bold">${escaped(title.slice(0, 11))}</text>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200"><rect width="200" height="200" fill="#fff"/>${heading}${drawn.join('')}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/** Saves a new file. Videos are kept separately, unless they belong to a customer. */
export function keep(file: Partial<KeptFile>, createUser: string, date = new Date()): KeptFile {
  const isVideo = !file.customerId && getFileType(file.filePath ?? '') === 'video';
  const kept: KeptFile = {
    fileId: nextId(),
    fileType: file.editOrNot === 'CAN' ? 'EDIT' : 'UPLOAD',
    fileStatus: 'SHARE',
    createDate: date.getTime(),
    createUser,
    materialType: isVideo ? 'VIDEO' : 'FILE',
    readers: [createUser],
    ...file,
  };
  files.unshift(kept);
  return kept;
}

const written = (fileName: string, writeContent: string): Partial<KeptFile> => ({
  fileName,
  writeContent,
  filePath: '',
  editOrNot: 'CAN',
  coverPath: pictureOf(fileName, writeContent),
});

const uploaded = (fileName: string, filePath: string, coverPath?: string): Partial<KeptFile> => ({
  fileName,
  filePath,
  editOrNot: 'NOT_ALLOWED',
  coverPath,
});

const visit = `一、客户情况
春晖装饰今年已签约精装项目三个，预计用砖一万二千平方米。

二、待办
1. 周五前寄出仿古砖样板。
2. 与物流部确认分批送货的时间。`;
const rules = `1. 先扫货位码，再扫商品码。
2. 整箱与散件分开存放，散件放在一层。
3. 破损的商品当天登记，并拍照上传。`;

// The oldest file comes first, since each new one is put on top.
keep(
  { ...uploaded('2026年度经销商政策汇编（含返利、运费补贴与样板支持的全部说明及附表）', 'policy.pdf'), fileStatus: 'FULLY_OPEN' },
  'wangfang',
  daysAgo(200),
);
keep({ ...written('老客户回访要点', '先问使用情况，再谈新品。'), coverPath: undefined }, 'wangfang', daysAgo(40));
keep(uploaded('展厅平面图', 'hall.png', 'sample.png'), 'wangfang', daysAgo(9));
keep(uploaded('报价模板', 'quotation.xlsx'), 'wangfang', daysAgo(6, '20:00'));
keep({ ...written('拜访春晖装饰纪要', visit), fileStatus: 'FULLY_OPEN' }, 'wangfang', daysAgo(2));
keep(uploaded('瓷砖铺贴示范', 'tiling.mp4', 'sample.png'), 'wangfang', daysAgo(15));
keep({ ...uploaded('新品发布会', 'launch.mp4'), fileStatus: 'FULLY_OPEN' }, 'wangfang', daysAgo(1));
keep({ ...written('仓库上架须知', rules), fileStatus: 'FULLY_OPEN' }, 'zhoujianguo', daysAgo(12));
keep({ ...uploaded('消防演练通知', 'drill.docx'), fileStatus: 'FULLY_OPEN' }, 'fuxiaohong', daysAgo(3));
keep({ ...uploaded('叉车安全操作', 'forklift.mp4', 'sample-2.png'), fileStatus: 'FULLY_OPEN' }, 'zhoujianguo', daysAgo(20));
// A file without a name
keep({ ...uploaded('', 'scan.pdf'), fileName: undefined, fileStatus: 'FULLY_OPEN' }, 'chenjing', daysAgo(90));

keep({ ...written('集团月度例会纪要', '各成员单位按月报送经营数据。'), isLongDeletable: true }, 'chenjing', daysAgo(9));
keep({ ...written('成员单位联系人', '杭州、苏州、无锡各一名。'), fileStatus: 'FULLY_OPEN' }, 'chenjing', daysAgo(2));
keep(uploaded('集团组织架构', 'structure.png', 'sample.png'), 'chenjing', daysAgo(1));
keep(uploaded('集团宣传片', 'group.mp4', 'sample-2.png'), 'chenjing', daysAgo(3));

const [first, second] = customers;
const about = ({ companyId: customerId }: { companyId: string }): Partial<KeptFile> => ({
  customerId,
  fileType: undefined,
  fileStatus: undefined,
});
keep({ ...uploaded('年度框架合同.pdf', 'frame.pdf'), ...about(first!) }, 'wangfang', daysAgo(100));
keep({ ...written('付款习惯', '月底前对账，次月十日付款。'), ...about(first!) }, 'wangfang', daysAgo(30));
keep({ ...uploaded('门店视频.mp4', 'store.mp4', 'sample.png'), ...about(second!) }, 'zhaomingxuan', daysAgo(30));

export const addFolder = (folderName: string, materialType: Material, createUser: string, fileIds: string[] = []): void =>
  void folders.unshift({ folderId: nextId(), folderName, materialType, createUser, fileIds });

const idsOf = (...names: string[]): string[] => files.filter(({ fileName }) => names.includes(fileName ?? '')).map(({ fileId }) => fileId);
addFolder('集团会议', 'FILE', 'chenjing', idsOf('集团月度例会纪要', '集团组织架构'));
addFolder('待整理', 'FILE', 'wangfang');
addFolder('重点客户', 'FILE', 'wangfang', idsOf('拜访春晖装饰纪要', '报价模板'));
addFolder('培训视频', 'VIDEO', 'wangfang', idsOf('瓷砖铺贴示范'));
