import { screen, waitFor } from '@testing-library/react-native';
import type { WorkFile } from '@/api/records/people/workFiles';
import { Toast } from '@/core/overlay/Toast';
import { checkWriting, deletionText, titleOf, withoutExtension } from '@/documents/workbench/fileRules';
import { VodidiDailyDocFolder, VodidiDailyDocWorkbench } from '@/screens/vodidi/people/files/fileScreens';
import { organization } from '../../server/handlers/organization';
import { workFiles } from '../../server/handlers/people/files';
import { folders } from '../../server/world/people/files';
import { connectStandIn, open, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

test.each([
  ['周报.定稿', '周报'],
  ['minutes.final.pdf', 'minutes.final'],
  ['周报', '周报'],
  ['.gitignore', '.gitignore'],
])('%s is kept as %s', (name, kept) => expect(withoutExtension(name)).toBe(kept));

test('of a title only the ending of a file is cut off', () =>
  expect(['会议纪要12.25', '会议纪要.docx', '会议纪要'].map(titleOf)).toEqual(['会议纪要12.25', '会议纪要', '会议纪要']));

test.each([
  ['', '正文', '标题不能为空'],
  ['题'.repeat(31), '正文', '标题不能大于30个字'],
  ['标题', ' \n', '内容不能为空'],
  ['标题', '文'.repeat(10_001), '内容不能大于10000个字'],
])('a text called "%s" is refused', (name, content, reason) => {
  expect(() => checkWriting({ name, content })).toThrow(reason);
});

test('the longest title and the longest text are taken', () =>
  expect(() => checkWriting({ name: '题'.repeat(30), content: '文'.repeat(10_000) })).not.toThrow());

const hour = 3600 * 1000;

test.each([
  [12, '七天之后将无法删除'],
  [51, '五天之后将无法删除'],
  [156, '一天之后将无法删除'],
  [180, '今天之后将无法删除'],
  // The server may allow a deletion later than usual.
  [300, undefined],
])('whoever deletes a file %s hours old reads until when that goes', (hours, until) => {
  const lines = deletionText({ fileId: '1', whetherOrNot: 'CAN', createDate: Date.now() - hours * hour }).split('\n');
  expect(lines).toEqual(['您确认要删除吗?', until].filter(Boolean));
});

test('a document goes into a folder, and out again; only an empty folder can be deleted', async () => {
  connectStandIn([workFiles], 'wangfang');
  const folder = folders.find(({ folderName }) => folderName === '待整理')!;
  open(VodidiDailyDocFolder, { ...folder, material: 'FILE' });
  await screen.findByText('共有0个文件');
  await press('新增');
  await tap('报价模板');
  await screen.findByText('共有1个文件');
  expect(() => workFiles.vodidiControl.removeFolder({ folderId: folder.folderId }, 'wangfang')).toThrow('不能删除');
  await tap('移出');
  await screen.findByText('共有0个文件');
  workFiles.vodidiControl.removeFolder({ folderId: folder.folderId }, 'wangfang');
  expect(folders).not.toContain(folder);
});

describe('a document that was written', () => {
  const draw = jest.fn(() => 'new.png');
  const save = jest.fn();
  const read = jest.fn<Partial<WorkFile>, []>();
  const file: WorkFile = { fileId: '7', fileName: '纪要', fileType: 'EDIT', coverPath: 'old.png' };
  const listWorkbenchesFilePage = () => ({ records: [file] });
  const table = {
    common: { geneDocumentToPng: draw },
    vodidiControl: { listWorkbenchesFilePage, getFileInformation: read, updateWriteFileInformation: save },
  };

  beforeEach(() => {
    jest.clearAllMocks();
    connectStandIn([table as never, organization], 'wangfang');
  });

  test.each([
    ['old.png', '正文'],
    ['new.png', '正文二'],
  ])('is kept with %s as its picture once it says %s', async (coverPath, text) => {
    read.mockReturnValue({ ...file, writeContent: '正文' });
    open(VodidiDailyDocWorkbench);
    await tap('编辑');
    await screen.findByText('文档编辑');
    await type('内容', text);
    await tap('确定');
    await waitFor(() => expect(save).toHaveBeenCalledTimes(1));
    expect(save).toHaveBeenCalledWith(expect.objectContaining({ fileName: '纪要', coverPath, writeContent: text }), 'wangfang');
    expect(draw).toHaveBeenCalledTimes(coverPath === 'new.png' ? 1 : 0);
  });

  test('keeps its changes until the user gives them up', async () => {
    read.mockReturnValue({ ...file, writeContent: '正文' });
    open(VodidiDailyDocWorkbench);
    await tap('编辑');
    await screen.findByText('文档编辑');
    await type('内容', '正文二');
    await tap('返回');
    await tap('取消');
    expect(screen.getByLabelText('内容').props.value).toBe('正文二');
    await tap('返回');
    await tap('确认');
    await waitFor(() => expect(screen.queryByText('文档编辑')).toBeNull());
    expect(save).not.toHaveBeenCalled();
  });

  test('cannot be edited while its text is unknown: saving would wipe it', async () => {
    read.mockReturnValue({ ...file, writeContent: undefined });
    open(VodidiDailyDocWorkbench);
    await tap('编辑');
    await screen.findByText('文档内容加载失败，请重试');
    expect(screen.queryByText('文档编辑')).toBeNull();
  });
});
