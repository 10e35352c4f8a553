/**
 * Adds `visitor` to the page, which finds forms and fills them in. It catches what they send by the methods named in `changing`, and answers
 * with a refusal. So nothing is changed, and the form stays open.
 */
export function addVisitor(changing) {
  const { developer, fetch } = globalThis;
  /** The bodies of the caught requests, since the form was opened. */
  const sent = [];
  const pathsOf = (methods) =>
    Object.entries(methods).flatMap(([name, method]) => {
      if (!method.path) return pathsOf(method);
      return changing.includes(name) ? [method.path] : [];
    });
  const paths = pathsOf(developer.App.api);

  // A screen is complete once no request and no script is loading, and the page had some turns to draw it.
  let open = 0;
  let turns = 0;
  const finish = () => {
    open -= 1;
    turns = 0;
  };
  globalThis.fetch = async (address, request) => {
    const { pathname, search } = new URL(address, location.href);
    if (paths.some((path) => pathname.endsWith(path))) {
      sent.push(request.body ?? search);
      return Response.json({ code: '1', msg: '未发送' });
    }
    open += 1;
    try {
      const response = await fetch(address, request);
      await response.clone().arrayBuffer();
      return response;
    } finally {
      finish();
    }
  };
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement)) continue;
      open += 1;
      node.addEventListener('load', finish);
      node.addEventListener('error', finish);
    }
  }).observe(document, { childList: true, subtree: true });
  const settle = async () => {
    const patience = performance.now() + 10_000;
    turns = 0;
    do {
      await new Promise((resume) => setTimeout(resume, 10));
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      turns += 1;
    } while (performance.now() < patience && (open > 0 || turns < 4));
  };

  const seen = (selector) =>
    [...document.querySelectorAll(selector)].filter((element) => element.checkVisibility() && element.getClientRects().length);
  const nameOf = (element) =>
    (element.ariaLabel || element.innerText)
      .replace(/[\uE000-\uF8FF]/g, '')
      .replace(/\s+/g, ' ')
      .trim();
  const tabs = () => {
    const [bar] = seen('[role=tablist]');
    return seen('[role=tab]').filter((tab) => bar?.contains(tab));
  };
  const buttons = () => seen('[role=button], button, [role=radio], [role=menuitem]').filter(({ ariaDisabled }) => ariaDisabled !== 'true');
  const names = () => [...new Set(buttons().map(nameOf))];
  const numberFields = () => seen('[inputmode=decimal], [inputmode=numeric]').filter(({ disabled, readOnly }) => !disabled && !readOnly);

  const click = async (element) => {
    element?.click();
    await settle();
    return Boolean(element);
  };
  /** Presses the last button that has one of these names: it stands in front of the others. */
  const press = (...wanted) => click(buttons().findLast((button) => wanted.includes(nameOf(button))));
  const confirm = async () => {
    await press('确定', '提交', '确认', '保存', '下一步', '完成');
    // Right after a refusal, a press is ignored.
    if (!sent.length) await new Promise((resume) => setTimeout(resume, 450));
  };
  const type = (field, text) => {
    // React overlooks a value that is set in the usual way.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set.call(field, text);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };

  /** The components that React has drawn, as far as they are wanted. */
  const drawn = (isWanted) => {
    const root = document.getElementById('root');
    const left = [root[Object.keys(root).find((name) => name.startsWith('__reactContainer$'))].stateNode.current];
    const found = [];
    while (left.length) {
      const { stateNode, sibling, child } = left.pop();
      if (stateNode?.props && isWanted(stateNode)) found.push(stateNode);
      left.push(...[sibling, child].filter(Boolean));
    }
    return found;
  };
  /** The rows of all forms, as `KtDialogPageList` draws them. */
  const rows = () =>
    drawn(({ entries, lookedUp }) => entries && lookedUp).flatMap((form) => form.entries.rows.map((row) => ({ form, row })));
  /** The `ItemTables` of inspections. */
  const inspections = () => drawn(({ follow, props }) => follow && props.sheet && props.onChange);

  const ends = (tree, way = []) =>
    tree.flatMap((node) => {
      const below = node.children ?? node.childList ?? [];
      return below.length ? ends(below, [...way, node]) : [[...way, node]];
    });
  const regions = { 浙江省: '330000', 杭州市: '330100', 西湖区: '330106' };
  const offersOf = async ({ type: kind, attr }) => {
    if (kind === 'picker') return attr.items;
    if (kind === 'city') return [Object.entries(regions).map(([name, value]) => ({ label: name, name, value }))];
    if (kind === 'cascader') return ends(typeof attr.data === 'function' ? await attr.data(attr.params) : attr.data);
    if (!/^(select|customSelect)$/.test(kind)) return [];
    if (typeof attr.list !== 'function') return attr.list;
    const [page, size] = attr.list.pageNames ?? ['current', 'size'];
    const answer = await attr.list({ ...attr.params, [page]: 1, [size]: 20 });
    return answer.itemList ?? answer.records ?? answer;
  };
  /** The choices of a row, as far as its first page goes. Where several can be chosen, each is a list of one. */
  const choicesOf = async ({ form, row }) => {
    const offers = await offersOf(form.lookedUp(row)).catch(() => []);
    const free = (offers ?? []).filter((offer) => ![offer].flat().some(({ label, disabled }) => disabled || label === '全部'));
    return row.attr?.multiple ? free.map((choice) => [choice]) : free;
  };
  const codeOf = (choice) => {
    const last = [choice?.value ?? choice].flat().at(-1);
    return String(last?.value ?? last);
  };

  const textFor = ({ number, attr }) => {
    if (number) return '2';
    return attr?.keyboardType === 'phone-pad' ? '13812345678' : '测试甲';
  };
  const dayFor = (days, hour) => new Date(new Date().setHours(24 * days + hour, 0, 0, 0));

  /** Enters one row. `code`: what to choose, if it is offered. */
  const enter = async ({ form, row }, code) => {
    const { entries } = form;
    if (row.type === 'input') {
      entries.type(row, textFor(row));
      entries.enter();
    } else {
      // Ends come after their starts.
      const day = /结束|截止|归还|end/i.test(`${row.title} ${row.name}`) ? dayFor(3, 18) : dayFor(1, 9);
      const known = {
        date: day,
        datetime: day,
        time: day,
        month: day,
        daterange: [dayFor(1, 0), dayFor(3, 0)],
        upload: ['files/manual.pdf'],
      };
      const choices = await choicesOf({ form, row });
      const answer = known[row.type] ?? choices.find((choice) => codeOf(choice) === code) ?? choices[0];
      if (answer) entries.choose(row, answer);
    }
    await settle();
  };

  /**
   * Enters all rows that are empty, and types over what was proposed. `codes`: what to choose, by the names of the rows. With `isAgain`, after
   * another choice, only texts that were meant for the last one are typed again.
   */
  const fill = async ({ codes = {}, isUpward = false, isAgain = false } = {}) => {
    const tries = {};
    const triesOf = ({ row }) => tries[row.name] ?? 0;
    const isDue = ({ form, row }) => {
      const { entries } = form;
      const { disabled, attr } = form.lookedUp(row);
      if (disabled || attr.readOnly || attr.refusal?.() || triesOf({ row }) > 2) return false;
      if (row.type !== 'input' || !entries.isFilled(row)) return !entries.isFilled(row);
      const isMeant = row.within || entries.rows.some(({ empties, unitFor }) => empties?.includes(row.name) || unitFor === row.name);
      return isMeant ? String(entries.values[row.name].value) !== textFor(row) : !isAgain && !triesOf({ row });
    };
    const next = () => (isUpward ? rows().reverse() : rows()).filter(isDue).sort((one, other) => triesOf(one) - triesOf(other))[0];
    for (let place = next(); place; place = next()) {
      tries[place.row.name] = triesOf(place) + 1;
      await enter(place, codes[place.row.name]);
    }

    for (const tables of inspections()) {
      const { sheet } = tables.props;
      for (const { item, place, value } of sheet.readings)
        if (!value && item.inspectIndicatorType !== 'QUANTITATIVE')
          tables.follow(() => sheet.choose(place, item.standardValues?.split('、')[0] || '合格'));
      if (!sheet.result) tables.follow(() => sheet.decide('合格'));
    }
    for (const field of numberFields().filter(({ value }) => !value)) {
      type(field, '2');
      // People leave a field before they press elsewhere. Some fields only count then.
      field.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    }
    await settle();
  };

  /** Opens a tab of a screen, and what stands behind these buttons. */
  const reach = async ({ route, tab = 0, steps = [] }) => {
    developer.App.Toast.hide();
    developer.open(route);
    await settle();
    if (tab) await click(tabs()[tab]);
    for (const [index, name] of steps.entries()) {
      // Some buttons need a ticked record.
      await click(seen('[role=checkbox]')[0]);
      if (index) await press(name);
      else await click(buttons().find((button) => nameOf(button) === name));
    }
    sent.length = 0;
  };

  /** The ways to all forms of a screen, behind one button or two. `reach` goes there. */
  const find = async (route) => {
    const isOperation = (name) => / 去..$/.test(name) || /^(?!返回|搜索|筛选|查看|取消|确定|删除|关闭)[^\s\d:：]{1,8}$/.test(name);
    const countRows = () => rows().length + inspections().length + numberFields().length;
    const ways = [];
    await reach({ route });
    const count = tabs().length || 1;
    for (let tab = 0; tab < count; tab += 1) {
      await reach({ route, tab });
      const onPage = names();
      const follow = async (steps, before) => {
        await reach({ route, tab, steps });
        const now = countRows();
        if (now > before) ways.push({ route, tab, steps });
        const came = names().filter((name) => isOperation(name) && !onPage.includes(name));
        if (steps.length < 2) for (const name of came.slice(0, 3)) await follow([...steps, name], now);
      };
      const start = countRows();
      const known = ways.map(({ steps }) => steps[0]);
      const card = onPage.filter((name) => name.startsWith('查看')).slice(0, 1);
      for (const name of [...onPage.filter((each) => isOperation(each) && !known.includes(each)), ...card]) await follow([name], start);
    }
    return ways;
  };

  globalThis.visitor = {
    find,
    reach,
    fill,
    enter,
    click,
    press,
    confirm,
    type,
    buttons,
    numberFields,
    rows,
    nameOf,
    choicesOf,
    codeOf,
    sent,
  };
}
