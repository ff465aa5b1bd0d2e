/*
 * Shows the documents step of the onboarding, opens the editor for a chosen document and sends the
 * whole record. The lists come in through `withOnboardingDocuments`, derived from the store, so
 * the page itself holds just the state of its dialog. Pressing the send button runs two checks in
 * turn: a missing required document stops the sending, and a file that isn't stored raises a
 * question first. With both passed, or after Yes, `send` saves the record and opens the final
 * page.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { RoundAddButton } from '@/components/RoundAddButton';
import { SectionTitle } from '@/components/SectionTitle';
import { SelectionField } from '@/components/SelectionField';
import { Text } from '@/components/Text';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { saveDraft, saveOnboardingData } from '@/session/employeeRecord/actions/details';
import { setCurrentEditableDocument } from '@/session/employeeRecord/actions/documents';
import { loadMissingDocumentTypes } from '@/session/employeeRecord/actions/entry';

import { useFormFields } from '../forms/formFields';
import { OnboardingSteps } from '../steps/OnboardingSteps';
import { StepPage } from '../steps/StepPage';
import { withOnboardingDocuments, type WithOnboardingDocuments } from './onboardingDocuments';
import { RequiredDocumentsList } from './RequiredDocumentsList';

/**
 * Both the first state of the dialog and what `close` goes back to. `isQuestion` chooses between
 * the Yes and No buttons and a single OK.
 */
const closed = { isVisible: false, text: '', isQuestion: false };

/** The last step: the documents and qualifications, and sending it all. */
function Uploads({
  navigator,
  route,
  analytics,
  onboardingDocuments: { mandatory, missing, uploaded },
}: ScreenProps & WithAnalytics & WithOnboardingDocuments) {
  const { Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  // While this is true the rows are disabled and the add button takes no touches, so no document
  // can be opened from here in the middle of a save.
  const isSaving = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  const fields = useFormFields();
  const [modal, setModal] = useState(closed);
  const close = () => setModal(closed);

  // Names of uploaded documents are looked up among these types. Until they are in the store, a
  // document that the company doesn't ask for has an empty name in the list.
  useVisit(() => {
    dispatch(loadMissingDocumentTypes());
  });

  // The index is a position in `uploaded`. The add button passes one past the end: with two
  // documents, 0 and 1 open those, and 2 stands for the one to be added.
  const openEditor = (index: number) => {
    dispatch(setCurrentEditableDocument(index));
    navigator.push({ ..._navPages.DocumentEditorPage, index });
  };

  const send = async () => {
    close();
    analytics.log(analytics.events.onboardingSubmitted, { screen: analytics.screens.onboardingDocuments });
    // Whoever goes back to an earlier step meanwhile has to hear of the end as well.
    const firstStep = navigator.getCurrentRoutes().find(({ title }) => title === _navPages.Step1Page.title);
    // A falsy result of the save opens nothing. The first step, where the stack has it, is tested
    // in place of this page: one step back to it still leads to the final page, while going back
    // as far as the sign-in doesn't. It is looked up before the wait because the stack can change
    // meanwhile.
    if ((await dispatch(saveOnboardingData())) && navigator.isOpen(firstStep ?? route)) {
      navigator.push({ ..._navPages.OnboardingFinal });
    }
  };
  const onPressNext = () => {
    Keyboard.dismiss();
    // A required document whose files all lack a key is missing as well, so it ends here, with OK
    // as the one button, and never gets to the question below.
    if (missing.length) {
      const names = missing.map(({ Name }) => Name).join(', ');
      setModal({
        isVisible: true,
        text: `${Onboarding.lbl_RequiredDocuments}\n\n ${names}`,
        isQuestion: false,
      });
      return undefined;
    }
    // From here on each required document has at least one stored file. What is asked about is a
    // further file or a document that isn't required.
    if (uploaded.some(({ hasFailedFile }) => hasFailedFile)) {
      setModal({ isVisible: true, text: Onboarding.dlg_SendWithoutFiles, isQuestion: true });
      return undefined;
    }
    return send();
  };

  return (
    <StepPage
      currentStep={OnboardingSteps.DOCUMENTS}
      fields={fields}
      bar={{
        isLoading: isSaving,
        isSendVisible: true,
        onPrev: () => navigator.popPage(route),
        onNext: onPressNext,
        // A draft goes without the checks of `onPressNext`, so it can be saved with documents
        // still missing.
        onSave: () => dispatch(saveDraft()),
      }}
    >
      <SectionTitle text={Onboarding.ttl_Documents} />
      {mandatory.length > 0 && <RequiredDocumentsList items={mandatory} />}
      {uploaded.map(({ name, comment, hasFileComment, hasFailedFile }, index) => (
        <SelectionField
          key={index}
          testID="uploaded-document"
          isPlaceholderHidden
          hideErrorField
          value={name}
          label={comment}
          hasWarning={hasFileComment || hasFailedFile}
          isDisabled={isSaving}
          goTo={() => openEditor(index)}
          style={styles.document}
        />
      ))}
      {/* What is being sent holds still. */}
      <View pointerEvents={isSaving ? 'none' : 'auto'} style={isSaving && styles.waiting}>
        <RoundAddButton
          testID="add-document-button"
          size="small"
          label={Onboarding.btn_AddDocument}
          onPress={() => openEditor(uploaded.length)}
          style={styles.add}
        />
      </View>
      <Text variant="small" color={Color.darkGrey}>
        {Onboarding.str_AllPhotosShouldBeClearAndLegible}
      </Text>
      <AlertModal
        visible={modal.isVisible}
        nameIcon={Icon.ion.mdAlert}
        textInModal={modal.text}
        buttonProps={
          modal.isQuestion
            ? [
                { closeButtonText: Common.btn_Yes, methodButton: send },
                { closeButtonText: Common.btn_No, methodButton: close },
              ]
            : [{ closeButtonText: Common.btn_OK, methodButton: close }]
        }
        onRequestClose={close}
      />
    </StepPage>
  );
}

/**
 * The wrappers supply `onboardingDocuments` and `analytics`, so whoever opens the page passes the
 * screen props alone.
 */
export const UploadsPage = withOnboardingDocuments(withAnalytics(Uploads));

const styles = StyleSheet.create({
  waiting: { opacity: 0.5 },
  document: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Color.lightGrey },
  add: { justifyContent: 'flex-start', marginVertical: Space.size1x },
});
