import { Modal as FadingModal, type ModalProps } from 'react-native';

/**
 * In a browser a modal holds the focus until it has faded away, and then hands it back: whoever types in a field below
 * by then would lose it. So it is gone at once.
 */
export const Modal = ({ visible = true, ...rest }: ModalProps) =>
  visible ? <FadingModal {...rest} /> : null;
