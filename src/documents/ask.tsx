import React from 'react';
import type { GivenValues } from '@/components/form/formField';
import { KtDialog, type KtDialogProps } from '@/components/form/KtDialog';
import type { FormRows } from '@/components/form/KtDialogPageList';
import { About, type Subject } from '@/components/overlay/About';
import { Alert } from '@/components/overlay/alert';
import { type ApprovalForm, REJECT, remarkRow, verdictRow } from '@/components/page/approvalRows';
import type { PermissionRecord } from '@/components/page/permissions';
import { SearchPermission } from '@/components/page/SearchPermission';
import { PickerSheet } from '@/components/picker/PickerSheet';
import { Layer } from '@/core/overlay/Layer';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';

/** What a dialog gets besides its own properties. */
export interface Asked<Answer> {
  /** The dialog stays until an answer was accepted. */
  onSubmit: (answer: Answer) => void;
  /** Whether an answer is on its way. Codes that are scanned meanwhile don't belong to it. */
  isSending?: () => boolean;
  /** Whether an answer was sent to the server, and nobody knows yet what has become of it. */
  isInDoubt?: () => boolean;
  /** For a dialog that sends by itself, right before it does: throws, once, if a colleague has changed the document since. */
  checkAsRead?: () => Promise<void>;
  /** Closes the dialog without an answer. A dialog that can't open calls it, too. */
  close: () => void;
}

export type Question<Answer> = (asked: Asked<Answer>) => React.ReactElement;

/**
 * Shows a dialog until one of its answers is accepted (true), or the user goes back (false). What was typed stays until
 * then, and a second press while an answer is on its way is ignored. A dialog may close before its answer was accepted.
 */
export const ask = <Answer,>(question: Question<Answer>, accept: (answer: Answer) => Promise<boolean>): Promise<boolean> =>
  new Promise((resolve) => {
    let isBusy = false;
    let isClosed = false;
    const submit = async (answer: Answer): Promise<void> => {
      if (isBusy) return;
      isBusy = true;
      const isAccepted = await accept(answer);
      isBusy = false;
      if (isClosed) return resolve(isAccepted);
      if (!isAccepted) return;
      isClosed = true;
      // Who has asked goes on once the dialog is gone: it would take the change for one that a colleague has made, and read again.
      shown.destroy(() => resolve(isAccepted));
    };
    const close = (): void => {
      if (isClosed) return;
      isClosed = true;
      shown.close();
      if (!isBusy) resolve(false);
    };
    const shown = Layer.show(() => question({ onSubmit: (answer) => void submit(answer), isSending: () => isBusy, close }), {
      onBack: close,
      onClose: close,
    });
  });

/** Opens a dialog from a screen that takes the answer itself. The user is told what `take` throws, and the dialog stays open. */
export const askFor = <Answer,>(question: Question<Answer>, take: (answer: Answer) => unknown): Promise<boolean> =>
  ask(question, async (answer) => {
    try {
      await take(answer);
      return true;
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
  });

/** A question whose rows look up their choices under this permission. */
export const askedUnder =
  <Answer,>(permission: PermissionRecord, question: Question<Answer>): Question<Answer> =>
  (asked) => <SearchPermission value={permission}>{question(asked)}</SearchPermission>;

/** A question that says what it is about. */
export const askedAbout =
  <Answer,>(subject: Subject, question: Question<Answer>): Question<Answer> =>
  (asked) => <About value={subject}>{question(asked)}</About>;

type AnswerOf<Props> = Props extends Asked<infer Answer> ? Answer : never;

/** A question that is a dialog of its own. */
export const dialog =
  <Props extends Asked<any>>(Dialog: React.ComponentType<Props>, props: Omit<Props, keyof Asked<any>>): Question<AnswerOf<Props>> =>
  (asked) => <Dialog {...({ ...props, ...asked } as unknown as Props)} />;

/** A question that is only a form. The values say what its rows are called. */
export const form =
  <Values extends object>(
    title: string,
    list: FormRows<Values>,
    values?: GivenValues<Values>,
    below?: KtDialogProps<Values>['below'],
  ): Question<Values> =>
  ({ onSubmit, close }) => <KtDialog<Values> title={title} list={list} values={values} below={below} onSubmit={onSubmit} close={close} />;

/** A plain question. Either button closes it, whatever comes of the answer. */
export const confirmation =
  (text: string, yes = '确认', no = '取消'): Question<void> =>
  ({ onSubmit, close }) => <Alert content={text} options={[{ text: no }, { text: yes, onPress: () => onSubmit() }]} cancel={close} />;

function Answered({ onSubmit, close }: Asked<void>): React.ReactNode {
  React.useEffect(() => {
    onSubmit();
    // A refusal would leave it open, with nothing to see or to press.
    close();
  }, []); // oxlint-disable-line react/exhaustive-deps -- once.
  return null;
}

/** The question for an operation that has nothing to ask this time: it is carried out at once. */
export const atOnce: Question<void> = (asked) => <Answered {...asked} />;

interface LeadingProps<Answer> extends Asked<Answer> {
  /** Draws the first question, and calls `goOn` with the next one. */
  first: (goOn: (question: Question<Answer>) => void) => React.ReactElement;
}

/** A question that follows from another one, which comes first. */
export function Leading<Answer>({ first, ...asked }: LeadingProps<Answer>): React.ReactNode {
  // The drawn dialog is kept: another one, made from the same question, would open once more.
  const [next, setNext] = React.useState<React.ReactElement>();
  const goOn = (question: Question<Answer>): void => {
    setNext(question(asked));
    // Its buttons may lie where those of the first one were.
    catchSecondTap();
  };
  // The key makes it another dialog than the first, even if both are forms: it must not begin with the first one's values.
  return next ? <React.Fragment key="next">{next}</React.Fragment> : first(goOn);
}

/** Several questions, of which the user first chooses one. */
export const oneOf =
  <Answer,>(title: string, questions: { label: string; value: () => Question<Answer> }[]): Question<Answer> =>
  (asked) => (
    <Leading
      {...asked}
      first={(goOn) => <PickerSheet items={questions} placeholder={title} onSubmit={({ value }) => goOn(value())} onClose={asked.close} />}
    />
  );

/** A question that comes once the user has agreed to go on. */
export const onceAgreed =
  <Answer,>(text: string, question: Question<Answer>): Question<Answer> =>
  (asked) => (
    <Leading
      {...asked}
      first={(goOn) => (
        <Alert
          content={text}
          options={[
            { text: '取消', onPress: asked.close },
            { text: '确认', onPress: () => goOn(question) },
          ]}
        />
      )}
    />
  );

/** What an approver has decided. */
export interface Approval {
  result: 'Already_Ratify' | 'Already_Fail' | typeof REJECT;
  remark: string;
}

/** The server's names for the verdicts, by the name of the field that takes them. */
export const approvalEnum = { Already_Ratify: 'Already_Ratify', Already_Fail: 'Already_Fail', [REJECT]: 'Reject' } as const;
export const approvalOperate = { Already_Ratify: 'Agree', Already_Fail: 'Refuse', [REJECT]: REJECT } as const;
export const approvalResult = { Already_Ratify: 'AGREE', Already_Fail: 'DISAGREE', [REJECT]: 'REJECT' } as const;

interface ApprovalSettings {
  canReject?: boolean;
  /** The verdict that stands there at first. */
  proposed?: Approval['result'];
  /** False: the server keeps no remark. */
  hasRemark?: boolean;
  /** What the user reads if no verdict was chosen. */
  missing?: string;
  /** Keeps what was entered when the user goes back to read something once more: it stands there again afterwards. */
  keeping?: { entered?: ApprovalForm; enter: (entered: ApprovalForm) => void };
}

/** The approver's verdict without an opinion. The answer is the method's own name for it. */
export const atOnceVerdict =
  <Answer,>(agreed: Answer, refused: Answer): Question<Answer> =>
  ({ onSubmit, close }) => (
    <Alert
      title="审批意见"
      options={[
        { text: '同意', onPress: () => onSubmit(agreed), confirms: true },
        { text: '拒绝', onPress: () => onSubmit(refused) },
        { text: '取消', confirms: false },
      ]}
      cancel={close}
    />
  );

/** The approver's verdict. Some documents can also be sent back to their author. */
export const approval =
  ({ canReject = false, proposed, hasRemark = true, missing = '请选择审批结果', keeping }: ApprovalSettings = {}): Question<Approval> =>
  ({ onSubmit, close }) => {
    const rows = [verdictRow(canReject), ...(hasRemark ? [remarkRow] : [])];
    const submit = ({ approvalType, approvalRemark }: ApprovalForm): void => {
      if (approvalType?.value) onSubmit({ result: approvalType.value, remark: approvalRemark?.value ?? '' });
      else unit.Toast.show(missing);
    };
    return (
      <KtDialog<ApprovalForm>
        title="审批"
        list={rows}
        values={keeping?.entered ?? { approvalType: proposed }}
        onChange={keeping && (({ itemValues }) => keeping.enter(itemValues))}
        onSubmit={submit}
        back={keeping && close}
        close={close}
      />
    );
  };
