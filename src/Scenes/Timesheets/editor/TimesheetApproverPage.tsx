/*
 * Either collects a new signature for a timesheet or shows a stored one, depending on
 * isViewingMode in the shared state. For viewing, the signature is loaded into that state and
 * drawn read-only, with a field for the place if one is known. For signing, the drawing stays in
 * the pad until the button is pressed; then it goes into the state, where the approver's name
 * already is, and is saved from there. The page closes after a successful save or a failed load,
 * and leaving it resets the signature state, so the next visit starts empty.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { KeyboardAwareScroll } from '@/components/KeyboardAwareScroll';
import { Loader } from '@/components/Loader';
import { SelectionField } from '@/components/SelectionField';
import { SignaturePad, type SignaturePadHandle } from '@/components/SignaturePad';
import { Text } from '@/components/Text';
import { setErrorSettings } from '@/core/alert';
import { events, logEvent, screens } from '@/core/analytics';
import { CrashReporter } from '@/core/crashReporter';
import { getCurrentPosition } from '@/core/geolocation';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { ApproverSignature } from '@/core/state/timesheetEditor';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { ClearedOnLeaving } from '@/navigation/ClearedOnLeaving';
import type { ScreenProps } from '@/navigation/screenProps';
import { linking } from '@/platform/linking';

import { getSignature, resetSignatureData, saveSignature, setSignatureData } from './actions';
import { underlined } from './components/controls';
import { getOrigin } from './shell';

type Props = ScreenProps<{ timesheetGuidKey: string }>;

/** An approver signs a timesheet on the phone, or a stored signature is looked at. */
export function TimesheetApproverPage(props: Props) {
  return (
    <ClearedOnLeaving {...props} clear={resetSignatureData}>
      <Signature {...props} />
    </ClearedOnLeaving>
  );
}

function Signature({ navigator, route }: Props) {
  const dispatch = useAppDispatch();
  const isViewingMode = useAppSelector((state) => state.timesheetEditorReducer.signature.isViewingMode);
  // The page has to be pushed with data; without it this line throws.
  const { timesheetGuidKey } = route.data!;
  // Names its own route, so a late answer does not close a page that was opened on top meanwhile.
  const close = () => navigator.popPage(route);

  // Only viewing needs a load. A failed one closes the page, as StoredSignature would otherwise
  // show its loader without end.
  useVisit(() => {
    if (isViewingMode) {
      void dispatch(getSignature(timesheetGuidKey)).then((isLoaded) => isLoaded || close());
    }
  });

  return isViewingMode ? (
    <StoredSignature />
  ) : (
    <NewSignature timesheetGuidKey={timesheetGuidKey} onSaved={close} />
  );
}

function StoredSignature() {
  const { TimesheetEditor } = useScreenTexts();
  const signature = useAppSelector((state) => state.timesheetEditorReducer.signature);
  // The picture is the sign that loading is done: the other fields are not drawn before it is
  // there.
  if (!signature.base64) {
    return <Loader />;
  }
  return (
    <KeyboardAwareScroll showsVerticalScrollIndicator={false} style={styles.page}>
      <SignaturePad isReadOnly value={signature.base64} />
      <View style={styles.body}>
        <FormTextField
          testID="approver-field"
          isReadOnly
          hideErrorField
          placeholder={TimesheetEditor.lbl_NameAndCompany}
          value={signature.name}
        />
        <FormTextField
          isReadOnly
          hideErrorField
          placeholder={TimesheetEditor.lbl_DateAndTime}
          value={signature.date}
        />
        <FormTextField
          isReadOnly
          hideErrorField
          placeholder={TimesheetEditor.lbl_CollectedBy}
          value={signature.collector}
        />
        <Place {...signature.coordinates} />
      </View>
    </KeyboardAwareScroll>
  );
}

/** Where it was signed. The map itself is a matter for the phone's own. */
function Place({ latitude, longitude }: ApproverSignature['coordinates']) {
  const { Common } = useScreenTexts();
  const dispatch = useAppDispatch();
  // Zero is what some phones say when they don't know.
  if (!latitude || !longitude) {
    // One missing coordinate is enough to leave the field out, since half a position can't be
    // opened on a map.
    return null;
  }
  // The link carries the coordinates in full, while the field shows five decimals: 51.5007292 is
  // shown as 51.50073. A link that can't be opened ends in the log and an alert, not in an
  // unhandled rejection.
  const openMap = () =>
    linking
      .open(`https://www.google.com/maps/search/?api=1&query=${latitude},${longitude}`)
      .catch((error: unknown) => {
        ErrorExt.log(error);
        dispatch(setErrorSettings());
      });
  return (
    <SelectionField
      testID="signature-place"
      hideErrorField
      placeholder={Common.lbl_Location}
      value={`${latitude.toFixed(5)}, ${longitude.toFixed(5)}`}
      goTo={openMap}
    />
  );
}

interface NewSignatureProps {
  timesheetGuidKey: string;
  onSaved: () => void;
}

function NewSignature({ timesheetGuidKey, onSaved }: NewSignatureProps) {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const isSaving = useAppSelector((state) => state.timesheetEditorReducer.signature.isSaving);
  // Selects a boolean and not the text, so typing redraws this component and its pad only when the
  // name becomes empty or stops being so.
  const hasName = useAppSelector((state) => state.timesheetEditorReducer.signature.name !== '');
  const pad = useRef<SignaturePadHandle>(null);
  // Turns true with the first stroke and stays so until the pad is cleared. It says that something
  // was drawn, not that the picture can be exported; sign checks that.
  const [isSigned, setSigned] = useState(false);
  // Holds only during a stroke, to stop the page from scrolling under the finger.
  const [isDrawing, setDrawing] = useState(false);

  // Pad and flag have to be reset together, or the sign button would stay enabled over an empty
  // pad.
  const clear = () => {
    pad.current?.clear();
    setSigned(false);
  };

  // Exports the picture, stores it and saves it, in that order. The page closes only when saving
  // gives a truthy result; otherwise it stays open with the drawing still in the pad, and the
  // person can try again.
  const sign = async () => {
    const { error, data } = await pad.current!.getBase64();
    // An empty picture counts as a failure even without an error. Nothing has been stored or sent
    // at this point.
    if (error || !data) {
      CrashReporter.notifyDefect(error);
      dispatch(setErrorSettings());
      return;
    }
    const { userType } = dispatch(getOrigin());
    // Not awaited, so the analytics can't hold up the signature.
    void dispatch(logEvent(events.timesheetSignatureAdded, { screen: screens.timesheetSignature, userType }));
    // Must come before saveSignature, which is given only the key and the position and so relies
    // on the state for the picture and the name.
    dispatch(setSignatureData('base64', data));
    // Passed as a function, so the phone is asked for its position only if and when saveSignature
    // calls it.
    const position = { getCurrentPosition: () => dispatch(getCurrentPosition()) };
    if (await dispatch(saveSignature(timesheetGuidKey, position))) {
      onSaved();
    }
  };

  return (
    <KeyboardAwareScroll
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEnabled={!isDrawing}
      style={styles.page}
    >
      <SignaturePad
        ref={pad}
        onStrokeStart={() => {
          // Set at the start of the stroke, so even a short touch enables the button once there is
          // a name.
          setSigned(true);
          setDrawing(true);
        }}
        onStrokeEnd={() => setDrawing(false)}
      />
      <View style={styles.body}>
        <Text variant="caption" color={Color.darkGrey}>
          {TimesheetEditor.str_SignatureInstructions}
        </Text>
        <ApproverField />
        <Button isBordered text={TimesheetEditor.btn_ClearSignature} isDisabled={isSaving} onPress={clear} />
        <Button
          text={TimesheetEditor.btn_Sign}
          isLoading={isSaving}
          isDisabled={!isSigned || !hasName}
          onPress={sign}
        />
      </View>
    </KeyboardAwareScroll>
  );
}

/**
 * Holds the subscription to the name's text, so that a keystroke redraws this field and not the
 * pad above it.
 */
function ApproverField() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const name = useAppSelector((state) => state.timesheetEditorReducer.signature.name);
  return (
    <FormTextField
      testID="approver-field"
      required
      hideErrorField
      placeholder={TimesheetEditor.lbl_NameAndCompany}
      value={name}
      onChange={(text) => dispatch(setSignatureData('name', text))}
      style={underlined}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  body: { gap: Space.size2x, padding: Space.size2x },
});
