/*
 * Shows the app's dialogs in the gallery, opened by buttons: the `AlertModal` samples, a series of
 * problems from a save, and the global alert. One state value names the open sample, so no two
 * samples show at once. The problems have their own state, and the answers to them are printed
 * below their button.
 */
import { useState } from 'react';

import { Button } from '@/components/Button';
import { CommentInput } from '@/components/CommentInput';
import type { GalleryEntry } from '@/components/Gallery/types';
import { GlobalAlert } from '@/components/GlobalAlert';
import { Icon } from '@/components/Icon';
import { ServerProblemsDialog, type ServerProblem } from '@/components/ServerProblemsDialog';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { setErrorSettings } from '@/core/alert';
import { useAppDispatch } from '@/core/hooks';
import { Space } from '@/core/theme';

import { AlertModal, type AlertModalProps } from '.';

/**
 * 44 characters times 40 gives 1760, for the dialog's scroll area.
 */
const longText = 'Your roster changes while you are on leave. '.repeat(40);

/**
 * A label's position becomes the number of its response: 'Yes' and 'No' give 0 and 1. The
 * question's own `Response` starts as null, as nothing is answered yet.
 */
const question = (ProblemHash: string, Message: string, ...labels: string[]): ServerProblem => ({
  Message,
  ProblemHash,
  Response: null,
  PossibleResponses: labels.map((ResponseLabel, Response) => ({ Response, ResponseLabel })),
});

const problems = [
  question('early', 'You finish 20 minutes before your rostered time. Continue?', 'Yes', 'No'),
  question('reason', 'Why do you finish early?', 'Work is done', 'Sick', 'Sent home by the manager on duty'),
  question('DeclarationDialog', 'I declare that:\n– I took my breaks\n– my hours are right', 'I agree'),
];

function Dialogs() {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const [shown, setShown] = useState('');
  const [asked, setAsked] = useState<ServerProblem[]>([]);
  const [answers, setAnswers] = useState('');
  const [comment, setComment] = useState('');
  const close = () => setShown('');
  // Leaves `shown` as it is, so 'Fails while open' raises the error with its dialog still up.
  const fail = () => dispatch(setErrorSettings('The service did not answer. Please try again.'));

  // The samples below spread these two and override single properties: `{ ...ok, closeButtonText:
  // 'Leave' }` has another text but still closes.
  const ok = { closeButtonText: 'OK', methodButton: close };
  const cancel = { closeButtonText: 'Cancel', methodButton: close, isBordered: true };
  // 'Long words' doesn't ask for a column but gets one, because `Unwiderruflich` has 14 letters
  // and the dialog allows ten in a row. 'Column' asks for it through `hasVerticalControls`.
  const samples: Record<string, AlertModalProps> = {
    Notice: {
      textInModal: 'Your leave request is on its way.',
      nameIcon: Icon.ion.iosCheckmarkCircle,
      iconColor: colors.GREEN,
      buttonProps: [ok],
    },
    Question: {
      textInModal: 'Leave without saving?',
      additionalText: 'What you typed gets lost.',
      buttonProps: [cancel, { ...ok, closeButtonText: 'Leave' }],
      onRequestClose: close,
    },
    'Long words': {
      textInModal: 'Änderungen verwerfen?',
      buttonProps: [
        { ...cancel, closeButtonText: 'Zurück' },
        { ...ok, closeButtonText: 'Unwiderruflich verwerfen' },
      ],
    },
    'Fails while open': {
      textInModal: 'Send your hours?',
      buttonProps: [cancel, { ...ok, closeButtonText: 'Send', methodButton: fail }],
    },
    Column: {
      textInModal: 'How do you want to clock in?',
      hasCloseIcon: true,
      hasVerticalControls: true,
      buttonProps: [
        { ...ok, closeButtonText: 'With a photo' },
        { ...cancel, closeButtonText: 'With my PIN' },
        { ...ok, closeButtonText: 'Cancel', isMinimalistic: true },
      ],
    },
    'Long text': { textInModal: longText, buttonProps: [ok] },
    'With a field': {
      textInModal: 'Decline this request?',
      children: (
        <CommentInput
          style={{ marginTop: Space.size2x }}
          label="Comments"
          value={comment}
          onChange={setComment}
        />
      ),
      buttonProps: [cancel, { ...ok, closeButtonText: 'Decline' }],
    },
  };

  // The samples all stay mounted and `visible` picks the one to show. `visible` and `onClose`
  // stand after the spread, so a sample can't override them.
  return (
    <>
      {Object.keys(samples).map((name) => (
        <Button key={name} isBordered text={name} onPress={() => setShown(name)} />
      ))}
      {Object.entries(samples).map(([name, props]) => (
        <AlertModal key={name} {...props} visible={shown === name} onClose={close} />
      ))}
      <Button isBordered text="Problems of a save" onPress={() => setAsked(problems)} />
      <Text variant="small">{answers}</Text>
      <ServerProblemsDialog
        problems={asked}
        onClose={() => setAsked([])}
        onDone={(answered) => {
          // The line after this one prints `Response` and not the label, so a 0 for the first
          // question reads `early: 0`.
          setAsked([]);
          setAnswers(answered.map(({ ProblemHash, Response }) => `${ProblemHash}: ${Response}`).join(', '));
        }}
      />
      <Button isBordered text="Global alert" onPress={fail} />
      <GlobalAlert />
    </>
  );
}

export default { title: 'Dialogs', render: Dialogs } satisfies GalleryEntry;
