/*
 * Lists the documents to sign, opens them one by one and unlocks the signature button. Documents
 * and request states come from the store, the keys already read belong to the parent, and only the
 * confirmation tick is kept here. Opening a document reports its key through onRead, which comes
 * back in the read prop and marks the row. The button needs the tick, a positive answer from
 * hasReadAll and no code request under way.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { NoResultsText } from '@/components/NoResultsText';
import { SelectionField } from '@/components/SelectionField';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable, useOnePress } from '@/components/Touchable';
import { useAppDispatch, useAppSelector, useToday } from '@/core/hooks';
import type { OnboardingDocument } from '@/core/state/authorization';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { getGeneratedDocument, hasReadAll, lookAgain } from '@/session/employeeRecord/actions/documents';
import { dial } from '@/session/dial';

interface DocumentListProps {
  /** The keys of those that were opened. */
  read: readonly string[];
  /**
   * The parent has to add the key to read and pass the new list down; this component keeps no
   * record of its own.
   */
  onRead: (key: string) => void;
  /**
   * Only starts the signing. The progress is then seen through the store's code request flag, not
   * through a result of this call.
   */
  onSignDocuments: () => void;
}

/** The documents to read, and the way to the signature once all of them were opened. */
export function DocumentList({ read, onRead, onSignDocuments }: DocumentListProps) {
  const { AppCommon, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const documents = useAppSelector((state) => state.authorizationReducer.allUploadedDocuments);
  const managerPhone = useAppSelector((state) => state.authorizationReducer.managerPhone);
  // While this is set, the loader takes the place of the whole list, so no second document can be
  // opened in the meantime.
  const isFetching = useAppSelector((state) => state.authorizationReducer.gettingGeneratedDocument);
  const isAskingForCode = useAppSelector((state) => state.authorizationReducer.queryConfirmationCodeRequest);
  // Local to this component, so the tick is gone once the list is unmounted, even though the read
  // keys survive in the parent.
  const [isDocumentsConfirm, setIsDocumentsConfirm] = useState(false);
  useToday(() => void dispatch(lookAgain()));

  // An empty name counts as missing too, since the fallback uses || rather than ??. The same name
  // is used for the row and for the opened document.
  const nameOf = ({ Name }: OnboardingDocument) => Name || AppCommon.str_Document!;
  const openDocument = async (document: OnboardingDocument) => {
    // A missing key gets the same default here as in the check that marks the rows, so what onRead
    // reports matches what the row looks for.
    const { ContentGuidKey = '' } = document;
    // A document counts as read only after the action has answered with a truthy value. Calling
    // onRead before the await would let a failed opening count towards the signature.
    if (await dispatch(getGeneratedDocument({ ContentGuidKey, Name: nameOf(document) }))) {
      onRead(ContentGuidKey);
    } else {
      // It may have been replaced by another one.
      void dispatch(lookAgain());
    }
  };

  // The checkbox and the button lie outside the scroll view, so they stay in view however long the
  // list is. The text for no documents waits until fetching is over; otherwise it would stand
  // beside the loader. The contact button appears only when there is a phone number to dial.
  return (
    <View style={styles.page}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Text style={styles.heading}>{Onboarding.lbl_DocumentList}</Text>
        {isFetching ? (
          <Loader />
        ) : (
          documents.map((document, index) => (
            <SelectionField
              key={document.ContentGuidKey ?? index}
              testID="generated-document"
              isPlaceholderHidden
              hideErrorField
              value={nameOf(document)}
              label={document.comment}
              isLeftIconShown={read.includes(document.ContentGuidKey ?? '')}
              goTo={() => void openDocument(document)}
              style={styles.document}
            />
          ))
        )}
        {!isFetching && documents.length === 0 && <NoResultsText />}
        {managerPhone !== '' && (
          <Button
            testID="contact-manager-button"
            text={Onboarding.btn_ContactManager}
            isBordered
            fontSize={FontSize.small}
            height={45}
            leftIcon={() => <Icon name={Icon.ion.iosCall} size={18} />}
            onPress={() => dispatch(dial(managerPhone))}
            style={styles.manager}
          />
        )}
      </ScrollView>
      <ConfirmDocumentsCheckbox isChecked={isDocumentsConfirm} onChange={setIsDocumentsConfirm} />
      <SignDocumentsButton
        isDisabled={!isDocumentsConfirm || !hasReadAll(documents, read) || isAskingForCode}
        isLoading={isAskingForCode}
        onPress={onSignDocuments}
      />
    </View>
  );
}

interface ConfirmDocumentsCheckboxProps {
  /**
   * The parent owns this value; the checkbox changes its look only when a new one is passed in.
   */
  isChecked: boolean;
  /**
   * Receives the new state, not the old one: pressing an unticked box passes true.
   */
  onChange: (isChecked: boolean) => void;
}

function ConfirmDocumentsCheckbox({ isChecked, onChange }: ConfirmDocumentsCheckboxProps) {
  const { Onboarding } = useScreenTexts();
  const { colors } = useThemeColors();
  // Icon and text sit in one touchable, so pressing the sentence ticks the box as well. The
  // checked state is given to accessibility separately, because the icon alone wouldn't tell it to
  // a screen reader.
  return (
    <Touchable
      testID="confirm-documents-checkbox"
      accessibilityRole="checkbox"
      accessibilityLabel={Onboarding.str_ConfirmDocuments}
      accessibilityState={{ checked: isChecked }}
      onPress={() => onChange(!isChecked)}
      style={styles.confirm}
    >
      <Icon
        name={isChecked ? Icon.mc.checkCircleOutline : Icon.mc.circleOutline}
        size={19}
        color={isChecked ? colors.GREEN : Color.lightGrey}
      />
      <Text variant="small" style={styles.confirmText}>
        {Onboarding.str_ConfirmDocuments}
      </Text>
    </Touchable>
  );
}

interface SignDocumentsButtonProps {
  /**
   * Has to include the loading case: isLoading by itself only swaps the text for a loader and
   * doesn't block presses. DocumentList therefore passes its code request flag to both props.
   */
  isDisabled: boolean;
  isLoading: boolean;
  onPress: () => void;
}

/** Closes the page off at its lower edge. */
function SignDocumentsButton({ isDisabled, isLoading, onPress }: SignDocumentsButtonProps) {
  const { Onboarding } = useScreenTexts();
  const { colors } = useThemeColors();
  // Wraps the handler in useOnePress, while disabled on the touchable covers the time when signing
  // isn't allowed at all.
  const press = useOnePress(onPress);
  // Grey means disabled, including during a code request, when the loader shows on the grey
  // ground. Green appears only when a press would do something.
  return (
    <Touchable
      testID="sign-documents-button"
      accessibilityLabel={Onboarding.btn_SignDocuments}
      accessibilityState={{ disabled: isDisabled, busy: isLoading }}
      disabled={isDisabled}
      onPress={press}
      style={[styles.sign, { backgroundColor: isDisabled ? Color.lightGrey : colors.GREEN }]}
    >
      {isLoading ? (
        <Loader size="small" />
      ) : (
        <Text isBold color={isDisabled ? Color.darkGrey : Color.white}>
          {Onboarding.btn_SignDocuments}
        </Text>
      )}
    </Touchable>
  );
}

/**
 * The scroll area takes the height that the checkbox and the button leave, and flexGrow lets short
 * content fill it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  scroll: { flex: 1 },
  content: { flexGrow: 1, padding: Space.size2x },
  heading: { marginBottom: Space.size1x },
  document: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Color.lightGrey },
  manager: { marginTop: Space.size3x },
  confirm: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: Space.size1x,
    padding: Space.size2x,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.lightGrey,
  },
  confirmText: { flex: 1 },
  sign: { height: 60, alignItems: 'center' },
});
