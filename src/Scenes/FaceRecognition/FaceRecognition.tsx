/*
 * Shows the switch for signing in by face and, below it, what the pictures need next. Each visit
 * loads the setting and the state of the pictures into the store, and the page draws from there.
 * Switching off while there are pictures first asks whether to delete or keep them; other changes
 * are sent straight away. The setup page is given a callback that loads everything again once new
 * pictures are sent.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Button } from '@/components/Button';
import { ListError } from '@/components/ListPage';
import { LoadingContainer } from '@/components/LoadingContainer';
import { StatusPill } from '@/components/StatusPill';
import { ToggleRow } from '@/components/ToggleRow';
import { useOnePress } from '@/components/Touchable';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { deleteRegisteredFaces, getFaceRecognitionStatus, setFaceRecognitionStatus } from './actions';

/** Switches signing in by face on and off, and leads to the pictures it needs. */
export function FaceRecognition({ navigator }: ScreenProps) {
  const l = useScreenTexts();
  const dispatch = useAppDispatch();
  const isEnabled = useAppSelector((state) => state.appAuthenticationReducer.isFaceRecognitionEnabled);
  const { isFetchingStatus, isDeletingImages, hasPendingStaging, hasFaceImages } = useAppSelector(
    (state) => state.faceRecognitionReducer,
  );
  // Closing the question without an answer only resets this flag. The switch draws isEnabled from
  // the store, so it stays on.
  const [isAsking, setIsAsking] = useState(false);

  // Without an answer nobody knows whether there are pictures, or what the switch would change.
  const [hasFailed, setHasFailed] = useState(false);
  // The action resolves with false instead of rejecting, so the flag is taken from its result. A
  // load that fails after a newer one has started resolves with true and shows no error here.
  const load = async () => setHasFailed(!(await dispatch(getFaceRecognitionStatus())));
  useVisit(() => void load());

  // On with pictures opens the question, on without pictures sends false, and off sends true.
  const toggle = useOnePress(() => {
    if (isEnabled && hasFaceImages) {
      setIsAsking(true);
      return undefined;
    }
    return dispatch(setFaceRecognitionStatus(!isEnabled));
  });

  // Builds one button of the question. It closes the dialog before it acts, so the dialog is not
  // left open while the service is asked, and it hands back the promise of the action.
  const answer = (closeButtonText: string, act: () => unknown) => ({
    closeButtonText,
    methodButton: () => {
      setIsAsking(false);
      return act();
    },
  });

  // During a retry hasFailed is still true from the last attempt. Checking isFetchingStatus as
  // well lets the loading state show instead of the old error.
  if (hasFailed && !isFetchingStatus) {
    return (
      <LoadingContainer isLoading={false} style={styles.page}>
        <ListError onRetry={load} />
      </LoadingContainer>
    );
  }
  // Pending approval wins: the pill shows whether or not there are pictures. With neither pending
  // nor existing pictures the setup button shows, and with pictures alone there is only the
  // switch.
  return (
    <LoadingContainer isLoading={isFetchingStatus} isWaiting={isDeletingImages} style={styles.page}>
      <ToggleRow
        switcherTestID="face-recognition-switcher"
        title={l.FaceRecognition.ttl_FaceRecognition}
        description={l.FaceRecognition.str_FaceRecognitionDescription}
        isActive={isEnabled}
        onChange={toggle}
      />
      {hasPendingStaging && (
        <StatusPill
          text={l.AppCommon.str_PendingApproval}
          backgroundColor={Color.darkOrange}
          style={styles.pill}
        />
      )}
      {!hasPendingStaging && !hasFaceImages && (
        <Button
          testID="setup-button"
          text={l.FaceRecognition.btn_SetUpFaceRecognition}
          onPress={() =>
            navigator.push({
              ..._navPages.FaceRecognitionSetup,
              data: { onDone: () => void load() },
            })
          }
          style={styles.button}
        />
      )}
      <AlertModal
        visible={isAsking}
        hasVerticalControls
        textInModal={l.FaceRecognition.dlg_DeleteAllData}
        buttonProps={[
          answer(l.FaceRecognition.btn_DeleteData, () => dispatch(deleteRegisteredFaces())),
          answer(l.FaceRecognition.btn_KeepData, () => dispatch(setFaceRecognitionStatus(false))),
        ]}
        onRequestClose={() => setIsAsking(false)}
      />
    </LoadingContainer>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: Space.size2x, backgroundColor: Color.white },
  pill: { alignSelf: 'flex-start' },
  button: { marginTop: Space.size2x },
});
