import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { AppState, type AppStateStatus, Text } from 'react-native';
import type { Exam } from '@/api/records/people/study';
import { holdsWork, mayCloseAll } from '@/components/overlay/openWork';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { fileFault, materialEntry } from '@/screens/vodidi/people/study/materials';
import { chosen, markOf, questionsOf } from '@/screens/vodidi/people/study/paper';
import { StudyPreview } from '@/screens/vodidi/people/study/StudyPreview';
import { documentsVersion } from '@/documents/changes';
import { VodidiDailyStudyMaterial } from '@/screens/vodidi/people/study/studyScreens';
import { TimedExam } from '@/screens/vodidi/people/study/TimedExam';
import type { Handlers } from '../../server/handlers/handler';
import { study } from '../../server/handlers/people/study';
import { studyMaterials } from '../../server/handlers/people/studyMaterials';
import { courses, exams } from '../../server/world/people/study';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

/** The listeners for the player's events. */
let mockListeners: Record<string, (event: object) => void> = {};
const mockPlayer = { currentTime: 0, duration: 90, play: jest.fn(), pause: jest.fn(), release: jest.fn(), timeUpdateEventInterval: 0 };
jest.mock('expo-video', () => ({
  createVideoPlayer: () =>
    Object.assign(mockPlayer, {
      addListener: (name: string, listener: (event: object) => void) => {
        mockListeners[name] = listener;
        return { remove() {} };
      },
    }),
  VideoView: () => null,
}));

/** Reports a state of the application, such as "background". */
let tellState: (state: AppStateStatus) => void;

/** Opens a screen above another. The returned function tells which one the user sees. */
function openAbove(Screen: React.ComponentType<any>, params: object): () => string | undefined {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener as (state: AppStateStatus) => void);
    return { remove: () => void listeners.splice(listeners.indexOf(listener as never), 1) } as never;
  });
  tellState = (state) => act(() => listeners.forEach((listener) => listener(state)));
  const navigation = createNavigationContainerRef<Record<string, object | undefined>>();
  const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
  const routes = [{ name: 'list' }, { name: 'own', params }];
  render(
    <>
      <NavigationContainer ref={navigation} initialState={{ index: 1, routes }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="list">{() => <Text>列表</Text>}</Stack.Screen>
          <Stack.Screen name="own" component={Screen} />
        </Stack.Navigator>
      </NavigationContainer>
      <OverlayHost />
    </>,
  );
  return () => navigation.getCurrentRoute()?.name;
}

afterEach(() => {
  mockListeners = {};
  jest.restoreAllMocks();
  Toast.hide();
});

describe('a paper', () => {
  const options = { choiceA: '安全帽', choiceB: '耳机', choiceC: null };
  const question = (id: string, questionType: string, own: object = {}) => ({ id, questionType, questionContext: id, score: 5, ...own });

  test('has its questions in the order of their types, and leaves out what it cannot show', () => {
    const types = ['Judge_Question', 'Single_Choice', 'Computer_Question', 'Drawing', 'Multiple_Choice', 'Short_Easy_Question'];
    const paper = questionsOf(
      types.map((each) => question(each, each, options)),
      [{ id: 'Multiple_Choice', studentAnswer: ',B,,A' }],
    );
    expect(paper.map(({ label }) => label)).toEqual([
      '1、(单选) Single_Choice (5分)',
      '2、(多选) Multiple_Choice (5分)',
      '3、(判断) Judge_Question (5分)',
      '4、 Short_Easy_Question (5分)',
      '5、 Computer_Question (5分)',
    ]);
    expect(paper.map((each) => each.options.map(({ answer }) => answer).join())).toEqual(['A,B', 'A,B', 'true,false', '', '']);
    expect(paper.map(({ answer }) => answer)).toEqual(['', 'B,A', '', '', '']);
    // The answers are sorted like the options, in whatever order they are chosen. A second press removes one.
    expect([chosen(paper[1]!, 'B'), chosen({ ...paper[1]!, answer: 'B' }, 'A')]).toEqual(['A', 'A,B']);
  });

  test.each([
    ['Single_Choice', 'A', 'A', undefined, '(+5)'],
    ['Single_Choice', 'A', '', undefined, '(-5)'],
    ['Multiple_Choice', 'A,C', 'A,B,C', undefined, '(+5)'],
    ['Multiple_Choice', 'A,C', 'A', undefined, '(-5)'],
    ['Short_Easy_Question', '报告', '不知道', -2, '(-2)'],
    ['Short_Easy_Question', '报告', '不知道', 0, '(0)'],
    ['Computer_Question', null, '扫码', 3, '(+3)'],
  ])('marks %s with the solution %s and the answer %s as worth %s: %s', (kind, questionSolution, studentAnswer, answerScore, mark) => {
    const [marked] = questionsOf([question('1', kind, { questionSolution })], [{ id: '1', studentAnswer, answerScore }]);
    expect(markOf(marked!).text).toBe(mark);
  });
});

describe('an exam', () => {
  const stored = (id: string) => exams.find((exam) => exam.id === id)!;
  const answerTo = (exam: string, question: string) => stored(exam).answers.find(({ id }) => id === question)?.studentAnswer;
  const sit = (id: string, own: Partial<Exam> = {}, ...before: Handlers[]) => {
    connectStandIn([...before, study]);
    const { answers: _answers, ...exam } = stored(id);
    return openAbove(TimedExam, { ...exam, ...own });
  };

  test('keeps the answers when the application goes to the background, and when the user leaves', async () => {
    const place = sit('t1');
    await press('A. 5公里');
    await type(/^4、/, '停止作业');
    tellState('background');
    await waitFor(() => expect(answerTo('t1', 'q5')).toBe('停止作业'));
    expect(place()).toBe('own');
    await press('C. 防砸鞋');
    await press('返回');
    await waitFor(() => expect(place()).toBe('list'));
    expect(['q1', 'q2', 'q4'].map((question) => answerTo('t1', question))).toEqual(['false', 'A', 'A,C']);
  });

  test('keeps the answers when a notice closes all screens', async () => {
    sit('t1');
    await type(/^4、/, '报告班组长');
    // The end of the session leaves the exam open below the login.
    expect(await holdsWork()).toBe(true);
    await act(async () => expect(await mayCloseAll()).toBe(true));
    expect(answerTo('t1', 'q5')).toBe('报告班组长');
  });

  test('that cannot be saved is left only by who wants to', async () => {
    const refused = { vodidiHuman: { excuteTestSave: () => Promise.reject('网络连接失败') } } as Handlers;
    const place = sit('t1', {}, refused);
    await press('对');
    await press('返回');
    await tap('取消');
    expect(place()).toBe('own');
    await press('返回');
    await tap('离开');
    await waitFor(() => expect(place()).toBe('list'));
  });

  test('without its earlier answers is not shown, and nothing is saved over them', async () => {
    const saved = jest.fn();
    const unread = {
      vodidiHuman: { findExaminationDetailWithAnswer: () => Promise.reject('服务器开小差了'), excuteTestSave: saved },
    } as unknown as Handlers;
    const place = sit('t1', {}, unread);
    await screen.findByText('服务器开小差了');
    await press('返回');
    await waitFor(() => expect(place()).toBe('list'));
    expect(saved).not.toHaveBeenCalled();
  });

  test('that was over before it was opened is handed in as it stands, but only by who wants to', async () => {
    const place = sit('t4');
    await screen.findByText(/^考试已于.*结束，是否提交已保存的答案？$/);
    await tap('取消');
    await press('返回');
    await waitFor(() => expect(place()).toBe('list'));
    expect(stored('t4').testStatus).not.toBe('FINISH_TEST');
    const again = sit('t4');
    await tap('确认');
    await waitFor(() => expect(again()).toBe('list'));
    expect(stored('t4').testStatus).toBe('FINISH_TEST');
    expect(answerTo('t4', 'q1')).toBe('true');
  });

  test('whose time ends behind the question whether to hand it in asks no longer', async () => {
    const end = jest.fn();
    const place = sit('t5', { startTime: Date.now(), endTime: Date.now() + 2000 }, {
      vodidiHuman: { completeTest: jest.fn(), excuteTest: end },
    } as unknown as Handlers);
    await tap('提交');
    await screen.findByText('当前有未完成题目，确认提交试卷吗？');
    await waitFor(() => expect(place()).toBe('list'), { timeout: 5000 });
    expect([screen.queryByText('确认'), end.mock.calls.length]).toEqual([null, 1]);
  });

  test('that may have been handed in says so, and is not handed in again unasked', async () => {
    const complete = jest.fn().mockRejectedValue('网络连接失败，请检查网络后重试');
    const place = sit('t5', {}, { vodidiHuman: { completeTest: complete } } as Handlers);
    const before = documentsVersion();
    await tap('提交');
    await tap('确认');
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    // The list of exams is read again, and shows whether this one was handed in.
    expect(documentsVersion()).toBeGreaterThan(before);
    await tap('提交');
    await tap('确认');
    await screen.findByText(/^上次提交没有收到回复/);
    await tap('取消', -1);
    expect([complete.mock.calls.length, place()]).toEqual([1, 'own']);
  });

  test('goes on from where handing it in has failed', async () => {
    const complete = jest.fn();
    let isDown = true;
    const unreliable = {
      vodidiHuman: { completeTest: complete, excuteTest: () => (isDown ? Promise.reject('服务器开小差了') : undefined) },
    } as unknown as Handlers;
    const place = sit('t5', {}, unreliable);
    await tap('提交');
    await screen.findByText('当前有未完成题目，确认提交试卷吗？');
    await tap('确认');
    await screen.findByText('服务器开小差了');
    expect(place()).toBe('own');
    isDown = false;
    await tap('提交');
    await tap('确认');
    await waitFor(() => expect(place()).toBe('list'));
    expect(complete).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['is left where it is', 48.2, false, 48],
  // The player's duration is shorter than the server's.
  ['is seen once it has ended', 89.4, true, 90],
])('a film goes on where it was left, and %s', async (_name, currentTime, hasEnded, left) => {
  connectStandIn([study]);
  const film = courses.find(({ staffStatus, learningType }) => learningType === 'VIDEO' && staffStatus === 'STUDYING')!;
  const from = film.videoTime;
  const place = openAbove(StudyPreview, { ...film });
  const tell = (name: string, event: object = {}): void => act(() => mockListeners[name]?.(event));
  await screen.findByText('叉车驾驶与日常点检');
  await waitFor(() => expect(mockListeners['statusChange']).toBeDefined());
  tell('statusChange', { status: 'readyToPlay' });
  expect(mockPlayer.currentTime).toBe(from);
  expect(mockPlayer.play).toHaveBeenCalled();

  tell('playingChange', { isPlaying: true });
  await act(() => new Promise((done) => setTimeout(done, 1100)));
  tell('timeUpdate', { currentTime });
  // The film had to wait for the network.
  mockPlayer.currentTime = currentTime;
  tell('statusChange', { status: 'readyToPlay' });
  expect(mockPlayer.currentTime).toBe(currentTime);
  if (hasEnded) tell('playToEnd');
  tell('timeUpdate', { currentTime });
  await press('返回');
  await waitFor(() => expect(place()).toBe('list'));
  expect(film.videoTime).toBe(left);
});

test('minutes that may have been saved are not sent again unasked', async () => {
  const finish = jest.fn().mockRejectedValue('网络连接失败，请检查网络后重试');
  connectStandIn([{ vodidiHuman: { finishLearning: finish } } as Handlers, study]);
  const place = openAbove(StudyPreview, { ...courses.find(({ learningType }) => learningType === 'DOCUMENT')! });
  await press('返回');
  await screen.findByText(/学习时长可能已经保存/);
  await tap('取消');
  await press('返回');
  await screen.findByText(/^上次提交没有收到回复/);
  await tap('取消');
  await tap('离开');
  await waitFor(() => expect(place()).toBe('list'));
  expect(finish).toHaveBeenCalledTimes(1);
});

describe('a study material', () => {
  test.each([
    ['规程.PDF', 'DOCUMENT', undefined],
    ['规程', 'DOCUMENT', '文件类型,请选择(doc,docx,pdf,xls,xlsx,ppt,pptx)格式'],
    ['点检.mp4', 'DOCUMENT', '文件类型,请选择(doc,docx,pdf,xls,xlsx,ppt,pptx)格式'],
    ['规程.pdf', 'VIDEO', '视频类型,请选择(mp4)格式'],
    ['规程.pdf', undefined, '请先选择类型'],
  ] as const)('takes the file %s as %s: %s', (path, kind, fault) => expect(fileFault(path, kind)).toBe(fault));

  test('is submitted by whoever has contributed it', async () => {
    connectStandIn([studyMaterials]);
    open(VodidiDailyStudyMaterial, { pointList: pointsOf(['新增']) });
    await screen.findAllByRole('button', { name: '提交', disabled: false });
  });

  test('whose file was not exchanged keeps its size and its picture', () => {
    const entered = { fileType: { value: 'DOCUMENT' }, fileName: { value: '新名称' } };
    const before = { id: '1', uploadFileSize: 2000, coverPath: 'a.png' };
    const kept = { fileName: '新名称', filePath: 'a.pdf', moduleId: 7, sysId: '1' };
    expect(materialEntry({ ...entered, fileUrl: ['a.pdf'] }, 7, before)).toEqual({ ...kept, uploadFileSize: 2000, coverPath: 'a.png' });
    const uploaded = { size: 5, url: { fileUrl: 'b.pdf', snapshotImageUrl: 'b.png' } };
    expect(materialEntry({ ...entered, fileUrl: [uploaded] }, 7, before)).toMatchObject({
      filePath: 'b.pdf',
      uploadFileSize: 5,
      coverPath: 'b.png',
    });
  });
});
