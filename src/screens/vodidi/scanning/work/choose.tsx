import React from 'react';
import { Alert } from '@/components/overlay/alert';
import { Layer } from '@/core/overlay/Layer';

/** Asks a question, and resolves with the user's answer, or with undefined if they close it. */
export const choose = <Answer extends string>(text: string, answers: readonly Answer[], main?: Answer): Promise<Answer | undefined> =>
  new Promise((resolve) => {
    let given: Answer | undefined;
    const options = answers.map((answer) => ({
      text: answer,
      confirms: main ? answer === main : undefined,
      onPress: () => void (given = answer),
    }));
    const layer = Layer.show(() => <Alert content={text} options={options} cancel={() => layer.close()} />, {
      onClose: () => resolve(given),
    });
  });

export const agrees = async (question: string): Promise<boolean> => (await choose(question, ['否', '是'])) === '是';

/** Shows a message until it is confirmed. */
export const tell = async (text: string): Promise<void> => {
  await choose(text, ['确认'], '确认');
};
