import type { ReactNode } from 'react';

import { DialogCard, ask, type DialogButton } from './dialog';
import { Overlay } from './overlay';

export interface ZoModalProps {
  visible?: boolean;
  title?: string;
  /** The buttons, in order. None closes the dialog by itself. */
  footer?: readonly DialogButton[];
  /** The back button or the Escape key asks for it; a press beside the dialog does nothing. */
  onClose?: () => void;
  children?: ReactNode;
}

/** Dialog for a small form. Its owner opens and closes it. */
export const ZoModal = ({ visible, title = '', footer = [], onClose, children }: ZoModalProps) =>
  visible ? (
    <Overlay visible place="center" label={title} maskCloses={false} onClose={onClose}>
      <DialogCard title={title} buttons={footer}>
        {children}
      </DialogCard>
    </Overlay>
  ) : null;

type PromptAnswer = (typed: string) => void;

/** Asks for a text. A function in place of the actions gets it on "确定". */
export const ZoPrompt = (
  title: string,
  message: string | undefined,
  callbackOrActions: PromptAnswer | readonly { text: string; onPress?: PromptAnswer }[],
  type: 'default' | 'secure-text' = 'default',
  defaultValue = '',
  placeholders: readonly string[] = [],
): void => {
  const buttons =
    typeof callbackOrActions === 'function'
      ? [{ text: '取消' }, { text: '确定', onPress: callbackOrActions }]
      : callbackOrActions;
  const field = { start: defaultValue, placeholder: placeholders[0], secret: type === 'secure-text' };
  ask({ title, text: message, buttons, field });
};
