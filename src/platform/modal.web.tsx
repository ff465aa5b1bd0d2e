import { useLayoutEffect } from 'react';
import { Modal as FadingModal, type ModalProps } from 'react-native';

import { keepFocusPlace } from './browserFocus';

/**
 * In a browser a modal holds the focus until it has faded away, and then hands it back: whoever types in a field below
 * by then would lose it. So it is gone at once.
 */
export const Modal = ({ visible = true, ...rest }: ModalProps) => (visible ? <OpenModal {...rest} /> : null);

function OpenModal(props: ModalProps) {
  // The toolkit looks too late at times, when the dialog itself has the focus.
  useLayoutEffect(keepFocusPlace, []);
  return <FadingModal {...props} />;
}
