import { expect, type Page } from '@playwright/test';
import { lookAround, lookAtEdges } from './looks';
import { signIn, test } from './phone';

/** The application's functions for developers. */
interface Developer {
  App: {
    navigator: { goBack: () => void; getState: () => { index: number } };
    Toast: { hide: () => void };
    api: { vodidiControl: Record<string, (page: object) => Promise<{ itemList: Approval[] }>> };
  };
  /** The names of all screens that are built. */
  routes: string[];
  open: (route: string, params?: object) => void;
  openApproval: (approval: Approval) => Promise<void>;
  openTask: (approval: Approval) => Promise<void>;
}

interface Approval {
  approvalType: string;
  approvalTypeName: string;
  dispatchNo: string;
  auditState: string;
}

/** The next step of the walk: to a screen, to one of its tabs, to the first record there, or to the document of an approval. */
type Step = { screen: string } | { tab: number } | { approval: Approval; isTask: boolean } | 'record';

interface Place {
  faults: string[];
  text: string;
  tabs: number;
  hasRecord: boolean;
  canApprove: boolean;
}

type Walk = (step: Step, toEnds: boolean) => Promise<Place>;

/**
 * Adds `walk` to the page, which opens a place and looks at it. The test calls it only once for each place: more calls would take longer
 * than drawing the place.
 */
function addWalker(look: () => string[], lookAtEdges: () => string[]): void {
  const page = globalThis as unknown as { developer: Developer; walk: Walk };
  // A screen is complete once no request and no script is loading, and the page had some turns to draw it.
  // A fixed time would not do: on a busy machine it passes while the page stands still.
  let open = 0;
  let turns = 0;
  const finish = (): void => {
    open -= 1;
    turns = 0;
  };
  const { fetch } = globalThis;
  globalThis.fetch = (...request) => {
    open += 1;
    const answer = fetch(...request);
    // An answer comes in two parts. The screen waits for the second one, its content.
    void answer
      .then((response) => response.clone().arrayBuffer())
      .catch(() => undefined)
      .finally(finish);
    return answer;
  };
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement)) continue;
      open += 1;
      node.addEventListener('load', finish);
      node.addEventListener('error', finish);
    }
  }).observe(document, { childList: true, subtree: true });

  const settle = async (): Promise<void> => {
    const patience = performance.now() + 15_000;
    do {
      await new Promise((resume) => setTimeout(resume, 10));
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      turns += 1;
    } while (performance.now() < patience && (open > 0 || turns < 3));
  };

  const seen = (selector: string, within: ParentNode = document): HTMLElement[] =>
    [...within.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility() && element.getClientRects().length);
  const tabs = (): HTMLElement[] => seen('[role=tab]', seen('[role=tablist]')[0] ?? document.createElement('div'));
  const record = (): HTMLElement | undefined =>
    seen('[role=button], button').find((button) => (button.ariaLabel ?? button.textContent ?? '').startsWith('查看'));

  /** Scrolls everything to its end, and back. Lists load further pages on the way. A list that goes on after ten turns isn't checked. */
  const lookAtEnds = async (): Promise<string[]> => {
    const starts = new Map<Element, number>();
    const unfinished = (): HTMLElement[] =>
      seen('div').filter(
        (view) => /auto|scroll/.test(getComputedStyle(view).overflowY) && view.scrollHeight - view.clientHeight - view.scrollTop > 1,
      );
    for (let turn = 0; turn < 10 && unfinished().length; turn += 1) {
      for (const view of unfinished()) {
        if (!starts.has(view)) starts.set(view, view.scrollTop);
        view.scrollTop = view.scrollHeight;
      }
      await settle();
    }
    const found = unfinished().length ? [] : lookAtEdges();
    starts.forEach((start, view) => (view.scrollTop = start));
    if (starts.size) await settle();
    return found;
  };

  page.walk = async (step, toEnds) => {
    const { App, open: openScreen, openApproval, openTask } = page.developer;
    // The message of the last place may still be shown.
    App.Toast.hide();
    if (step === 'record') record()?.click();
    else if ('approval' in step) await (step.isTask ? openTask : openApproval)(step.approval);
    else if ('screen' in step) openScreen(step.screen);
    else {
      // The tab may lie behind a record that was opened from another tab.
      if (App.navigator.getState().index) {
        App.navigator.goBack();
        await settle();
      }
      tabs()[step.tab]?.click();
    }
    await settle();
    const faults = [...look(), ...(toEnds ? await lookAtEnds() : [])];
    const canApprove = seen('[role=button], button').some((button) => button.innerText === '审批' && button.ariaDisabled !== 'true');
    return { faults, text: document.body.innerText, tabs: tabs().length, hasRecord: Boolean(record()), canApprove };
  };
}

const walk = (page: Page, step: Step, toEnds = false): Promise<Place> =>
  page.evaluate(([next, ends]) => (globalThis as unknown as { walk: Walk }).walk(next, ends), [step, toEnds] as const);

const leavesTheSession = ['Login', 'YavelLogin'];
/** Faults that are accepted for a reason. */
const exempt = [
  // The letters from A to Z stand close together, since a finger slides along them.
  /: 跳到[A-Z#]$/,
  // Received amounts keep their colour in the statistics.
  /^faint 4\.0: (?:[\d,.]+|--)$/,
];
/** The day in the company. Some lists show only its records: after midnight they are empty. */
const today = (): string => new Date().toLocaleDateString('en', { timeZone: 'Asia/Shanghai' });
/** Texts that must not appear when a request has failed: no records, or a sum of 0. */
const nothing = /暂无数据|(?:总金额|共有?|订单)[^\d-]{0,3}0(?:\.0+)?(?![\d.])/;

/** The heights of a phone's status bar and of its own three buttons. */
const insets = { top: 24, topMax: 24, bottom: 48, bottomMax: 48 };

// The measured sizes and colours don't depend on the density of the pixels.
test.use({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 1 });

/**
 * The screens are split into parts, with a list and its detail in the same part. Otherwise half of the parts would have only the lists,
 * which take longer. There are more parts than workers, so that no worker waits long for the last part.
 */
const parts = 18;
/** The kinds of answers. All are tried in the same page, which has loaded the screens by then and draws them in half the time. */
const modes = ['ordinary', 'foreign', 'empty', 'sparse', 'nameless', 'failing'];

const approvalParts = 4;

for (let part = 0; part < approvalParts; part += 1) {
  test(`whatever is approved opens from its approval and from a task, while it waits and once it is decided, ${part + 1} of ${approvalParts}`, async ({
    page,
  }) => {
    test.setTimeout(180_000);
    await page.addInitScript(`(${addWalker.toString()})(${lookAround.toString()})`);
    await signIn(page, 'wangfang');
    await page.waitForFunction(() => Boolean((globalThis as unknown as { developer: Developer }).developer.App.api));
    const approvals = await page.evaluate(async () => {
      const { vodidiControl } = (globalThis as unknown as { developer: Developer }).developer.App.api;
      const lists = ['approvalForWaitAuditSearch', 'approvalForHistorySearch'] as const;
      const answers = await Promise.all(lists.map((name) => vodidiControl[name]!({ pageIndex: 1, pageSize: 10_000 })));
      const all = answers.flatMap(({ itemList }) => itemList);
      return [...new Map(all.map((row) => [`${row.approvalType} ${row.approvalTypeName} ${row.auditState}`, row])).values()];
    });
    const faults: string[] = [];
    for (const { approval, isTask } of approvals
      .filter((_, index) => index % approvalParts === part)
      .flatMap((approval) => [
        { approval, isTask: false },
        { approval, isTask: true },
      ])) {
      const failed = (reason: Error) => ({ faults: [reason.message], text: '', canApprove: true });
      const found = await walk(page, { approval, isTask }).catch(failed);
      const { approvalTypeName, approvalType, dispatchNo, auditState } = approval;
      const waits = auditState === 'Wait_Audit';
      const wrong = [
        ...found.faults.filter((fault) => !exempt.some((known) => known.test(fault))),
        ...(/单据不存在|加载失败|尚未开放/.exec(found.text) ?? []),
        ...(found.canApprove === waits ? [] : [waits ? 'cannot be approved' : 'can be approved once more']),
      ];
      const place = `${approvalTypeName} ${approvalType} ${dispatchNo} ${auditState}${isTask ? ', as a task' : ''}`;
      faults.push(...wrong.map((fault) => `${place}: ${fault}`));
    }
    expect(faults).toEqual([]);
  });
}

for (let part = 0; part < parts; part += 1) {
  test(`every screen opens with its tabs and its first record, whatever the answers, ${part + 1} of ${parts}`, async ({
    page,
    context,
  }) => {
    const faults: string[] = [];
    const day = today();
    let place = '';
    /** The places without records in ordinary answers. */
    const empty = new Set<string>();
    page.on('pageerror', ({ message }) => faults.push(`${place}: ${message}`));
    const go = async (step: Step): Promise<Place> => {
      const found = await walk(page, step, place.startsWith('ordinary'));
      const [mistaken] = place.startsWith('failing') ? (nothing.exec(found.text) ?? []) : [];
      if (mistaken) found.faults.push(`a failure reads as ${mistaken}`);
      const [mode, where = ''] = place.split(' answers, ');
      const isEmpty = found.text.includes('暂无数据');
      if (mode === 'ordinary' && isEmpty) empty.add(where);
      // Foreign answers have the same records in another form.
      if (mode === 'foreign' && isEmpty && !empty.has(where) && today() === day) found.faults.push('the records are missing');
      if (mode === 'foreign' && !isEmpty && /(?<!本年)共有0条/.test(found.text)) found.faults.push('the records are not counted');
      faults.push(...found.faults.filter((fault) => !exempt.some((text) => text.test(fault))).map((fault) => `${place}: ${fault}`));
      return found;
    };
    const visit = async (mode: string, screen: string): Promise<void> => {
      place = `${mode} answers, ${screen}`;
      let found = await go({ screen });
      // The tabs of a system's main screen are screens of their own.
      const tabs = screen.endsWith('MainTab') ? 1 : Math.max(1, found.tabs);
      for (let tab = 0; tab < tabs; tab += 1) {
        place = `${mode} answers, ${screen}, tab ${tab}`;
        if (tab) found = await go({ tab });
        if (!found.hasRecord) continue;
        place += ', first record';
        await go('record');
      }
    };

    const phone = await context.newCDPSession(page);
    await phone.send('Emulation.setSafeAreaInsetsOverride', { insets });
    await page.addInitScript(`(${addWalker.toString()})(${lookAround.toString()}, ${lookAtEdges.toString()})`);
    await signIn(page, 'wangfang');
    const all = await page.evaluate(() => (globalThis as unknown as { developer: Developer }).developer.routes);
    const screens = all.filter((name, index) => (index >> 1) % parts === part && !leavesTheSession.includes(name));
    test.setTimeout(60_000 + 30_000 * screens.length);
    for (const mode of modes) {
      await context.request.post('/stand-in/mode', { data: { mode } });
      for (const screen of screens) await visit(mode, screen);
      // If a screen cannot be drawn, the whole application is gone. So the home must still open.
      await walk(page, { screen: 'VodidiHome' });
      await expect(page.getByText('上海筑和建材有限公司').filter({ visible: true }).last()).toBeVisible();
    }
    const calls = (await (await context.request.get('/stand-in/calls')).json()) as { method: string; reason: string; text: string }[];
    const broken = calls.filter(({ reason }) => reason !== 'refused').map(({ method, text }) => `${method}: ${text}`);
    expect([...new Set([...faults, ...broken])]).toEqual([]);
  });
}
