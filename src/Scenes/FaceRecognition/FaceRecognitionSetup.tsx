/*
 * Leads through the steps in the order that steps.ts gives them: the introduction, one picture for
 * each side, and the review. A new picture waits in nextCapture until the service has found a face
 * in it; only then does it join the accepted ones and the next step opens. The review shows the
 * files and sends the data that was checked. Going back or cancelling closes the whole page, and
 * the accepted pictures are lost with its state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { CrashReporter } from '@/core/crashReporter';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch } from '@/core/hooks';
import { requestCamera } from '@/core/permissions';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { addFaceImages, detectFace } from './actions';
import { FaceRecognitionCapture } from './components/FaceRecognitionCapture';
import { FaceRecognitionIntro } from './components/FaceRecognitionIntro';
import { FaceRecognitionReview } from './components/FaceRecognitionReview';
import type { FacePicture } from './requests';
import { FaceSetupStep, nextStep, photoSteps } from './steps';
import { useThrowaways } from './useThrowaways';

/**
 * The uri is the file shown in the review. The picture is the data the service has already
 * checked, sent again unchanged, so nothing is scaled a second time.
 */
interface Accepted {
  uri: string;
  picture: FacePicture;
}

type Props = ScreenProps<{ onDone?: () => void }> & WithAnalytics;

/** Takes a picture of each side of the face, has each one checked, and sends them to the manager. */
function Setup({ route, navigator, analytics }: Props) {
  const l = useScreenTexts();
  const { colors } = useThemeColors();
  const dispatch = useAppDispatch();
  const latest = useLatest();
  const throwAwayLater = useThrowaways();
  const [currentStep, setCurrentStep] = useState<FaceSetupStep>(FaceSetupStep.INTRO);
  const [nextCapture, setNextCapture] = useState<string | null>(null);
  const [accepted, setAccepted] = useState<Accepted[]>([]);
  const [isLoading, setIsLoading] = useState(false);
  const [isSent, setIsSent] = useState(false);

  // Undefined on the introduction and the review, so it also decides whether the camera and the
  // black background show.
  const photoStep = photoSteps[currentStep];
  const quit = () => navigator.popPage(route);

  // Without the permission the page stays on the introduction, where the button can be pressed
  // again. nextStep is passed as an updater, so it gets the step that is current when it runs.
  const checkRequirements = async () => {
    if (await dispatch(requestCamera())) {
      setCurrentStep(nextStep);
    }
  };

  /** Answers undefined when the work failed, which the banner has explained, or the page has closed. */
  const wait = async <T,>(work: Promise<T>): Promise<{ result: T } | undefined> => {
    // Taken before the work is awaited, so that afterwards it can tell whether the answer is still
    // wanted.
    const isWanted = latest.ask();
    setIsLoading(true);
    try {
      const result = await work;
      // The result is wrapped because addFaceImages resolves with undefined: { result: undefined }
      // is still truthy, so callers can tell success from failure.
      return isWanted() ? { result } : undefined;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return undefined;
    } finally {
      setIsLoading(false);
    }
  };

  const saveAndMoveNext = async () => {
    if (!photoStep || nextCapture === null) {
      return;
    }
    // After a failure neither the picture nor the step changes, so the same picture stays in the
    // preview to be retaken or tried again.
    const checked = await wait(dispatch(detectFace(nextCapture, photoStep.side)));
    if (checked) {
      // Appending keeps the order in which the sides were taken, and FaceRecognitionReview relies
      // on it to place them.
      setAccepted((old) => [...old, { uri: nextCapture, picture: checked.result }]);
      // Left set, it would open the next side with this picture in the preview instead of the live
      // camera.
      setNextCapture(null);
      setCurrentStep(nextStep);
    }
  };

  const submitPhotos = async () => {
    if (await wait(dispatch(addFaceImages(accepted.map(({ picture }) => picture))))) {
      analytics.log(analytics.events.kioskFaceRegistrationSubmitted);
      setIsSent(true);
    }
  };

  // Tells the page that opened this one to load its status again, then closes. The callback is
  // optional, so the page also works when opened without data.
  const exitFaceRecognitionSetup = () => {
    setIsSent(false);
    route.data?.onDone?.();
    quit();
  };

  return (
    <View style={[styles.page, photoStep && styles.camera]}>
      {currentStep === FaceSetupStep.INTRO && (
        <FaceRecognitionIntro onStart={checkRequirements} onQuit={quit} />
      )}
      {photoStep && (
        <FaceRecognitionCapture
          title={photoStep.title()}
          shape={photoStep.shape}
          capture={nextCapture}
          isLoading={isLoading}
          onCapture={(uri) => {
            // Noted at once, so a picture that is retaken is thrown away too. The file has to last
            // until the page closes, because the review still shows it.
            throwAwayLater(uri);
            setNextCapture(uri);
          }}
          onRetake={() => setNextCapture(null)}
          onNext={saveAndMoveNext}
          onBack={quit}
        />
      )}
      {currentStep === FaceSetupStep.REVIEW && (
        <FaceRecognitionReview
          photos={accepted.map(({ uri }) => uri)}
          isLoading={isLoading}
          onSubmit={submitPhotos}
          onCancel={quit}
        />
      )}
      <AlertModal
        visible={isSent}
        nameIcon={Icon.ion.iosCheckmarkCircleOutline}
        iconColor={colors.GREEN}
        textInModal={`${l.Common.ttl_DlgSuccess}!`}
        additionalText={l.FaceRecognition.msg_ImagesSentToManager}
        buttonProps={[{ closeButtonText: l.Common.btn_OK, methodButton: exitFaceRecognitionSetup }]}
        onRequestClose={() => setIsSent(false)}
      />
    </View>
  );
}

export const FaceRecognitionSetup = withAnalytics(Setup);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  camera: { backgroundColor: Color.black },
});
