import { c } from '@/core/constants';
import { generalErrorText } from '@/core/texts';
import { screenTexts } from '@/localisation/l';
import { showAlert } from '@/platform/alert';
import { biometrics } from '@/platform/biometrics';
import type { BiometricsError } from '@/platform/biometrics.types';
import { ERRORS } from '@/session/actions/localAuth';

/** The system's alert, with nothing but a message to confirm. Resolves when it is closed. */
export const tell = async (message: string): Promise<void> => {
  await showAlert('', message, [{ text: screenTexts.Common.btn_OK }]);
};

let wasLockedOut = false;

function explain({ code, message }: BiometricsError): string | undefined {
  const texts = screenTexts.LockScreen;
  switch (code) {
    case ERRORS.LOCKOUT:
    case ERRORS.LOCKOUT_PERMANENT: {
      const isRepeated = wasLockedOut;
      wasLockedOut = true;
      return isRepeated ? texts.msg_BiometricIDBlocked : texts.msg_TooManyAttempts;
    }
    case ERRORS.NOT_ENROLLED:
      return texts.msg_BiometryNotEnrolled;
    case ERRORS.NOT_AVAILABLE:
      return message || texts.msg_BiometryNotAllowed;
    case ERRORS.USER_CANCELED:
    case ERRORS.AUTHENTICATION_CANCELED:
      return '';
    default:
      return generalErrorText();
  }
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Asks for a face or a finger. Rejects with the system's error after telling the person what they can't see. */
async function init(): Promise<true> {
  // iOS drops a prompt that opens while the screen below is still being put up.
  await nextFrame();
  const reason = screenTexts.LockScreen.msg_UseBiometricIDLogIn;
  try {
    const result = await biometrics.authenticate({
      reason: c.IS_IOS ? reason : '',
      title: screenTexts.LockScreen.ttl_BiometricIDKestrowane,
      cancelLabel: screenTexts.Common.btn_Cancel,
      fallbackLabel: '',
      sensorDescription: reason,
    });
    wasLockedOut = false;
    return result;
  } catch (error) {
    const text = explain(error as BiometricsError);
    if (text) {
      void tell(text);
    }
    throw error;
  }
}

export const BiometricPrompt = { init, ERRORS };
