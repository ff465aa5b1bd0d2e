/*
 * Draws the employee's own record in three tabs and sends its changes back as a whole. A visit
 * loads the record into the store unless a save is under way; the fields write their changes
 * there, and the button checks the form before it saves. One form registry serves all tabs but
 * knows only the fields that are drawn, so mistakes on the other tabs are found through the errors
 * in the store. Those errors also feed the badges of the tabs and the notice above the button.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { LoadingContainer } from '@/components/LoadingContainer';
import { TabsItemView, TabsView } from '@/components/Tabs';
import { Text } from '@/components/Text';
import { keepsFocus } from '@/components/Touchable';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import {
  getEmployeeData,
  saveEmployeeData,
  showAddemergencyContactAction,
  showAddpostalAddressAction,
} from '@/session/employeeRecord/actions/details';
import { fetchBankDetails } from '@/session/employeeRecord/actions/lookups';

import { BankAccountForm, bankOrder } from '../forms/BankAccountForm';
import { useRecordInputs } from '../forms/fieldSet';
import { useFormFields } from '../forms/formFields';
import { FormPage } from '../forms/FormPage';
import { Step1Fields, step1Order } from '../forms/Step1Fields';
import { Step4Fields, step4Order } from '../forms/Step4Fields';
import { useFormCheck } from '../forms/useFormCheck';
import { useOutcomes } from './useOutcomes';

/**
 * The numbers are positions in orders and labels, so all three must keep the same order.
 */
const PersonalDetailsTab = { PERSONAL_INFO: 0, BANK_ACCOUNT: 1, EMERGENCY_CONTACT: 2 } as const;

/** The fields of each tab. */
const orders = [step1Order, bankOrder, step4Order];
const order = orders.flat();

/** The next visit begins without the optional blocks. */
const closeBlocks = (): AppThunk => (dispatch, getState) => {
  // Read at the moment the visit ends, not when the page was drawn. The tabs open a block by the
  // same actions, so here they are sent only for a block that is open.
  const { showAddpostalAddress, showAddemergencyContact } = getState().authorizationReducer;
  if (showAddpostalAddress) dispatch(showAddpostalAddressAction());
  if (showAddemergencyContact) dispatch(showAddemergencyContactAction());
};

/** The employee's own record, to read and to change. */
export function PersonalDetails({ navigator }: ScreenProps) {
  const { AppCommon, Common, Onboarding, PersonalDetails: texts } = useScreenTexts();
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const state = useAppSelector(({ authorizationReducer }) => authorizationReducer);
  // These narrow editable further: the bank and emergency tabs combine it with one right each,
  // while the personal tab hands five rights on to its fields.
  const rights = useAppSelector(({ accessLevelPermissionsReducer }) => accessLevelPermissionsReducer);
  const [currentTab, setCurrentTab] = useState<number>(PersonalDetailsTab.PERSONAL_INFO);
  // True from the first drawing, since the load begins only in the visit below; until then an
  // older record from the store could show.
  const [isOpening, setIsOpening] = useState(true);
  const [isPendingShown, hidePending] = useOutcomes();

  useVisit(() => {
    // A save from the visit before still needs what was typed.
    if (!state.authorizationEmployeeSaving) void dispatch(getEmployeeData());
    setIsOpening(false);
    return () => void dispatch(closeBlocks());
  });

  const fields = useFormFields(order);
  const { check } = useFormCheck(fields, {
    // Only an empty text stops the save: a FirstName that somebody cleared does, while a Title
    // that came as null does not.
    isMissing: (value) => value === '',
    // The record is sent whole, so an error of another tab counts as well; that tab is marked.
    isStopped: ({ names }) => names.length > 0,
  });
  const save = async () => {
    // The check first leaves the field in use and waits for its look-ups, so the save begins after
    // they have ended. When it answers false, the errors are marked and nothing is sent.
    if (await check()) await dispatch(saveEmployeeData());
  };

  const { getAuthEmployeeLoaded, getAuthEmployeeLoading, authorizationEmployeeSaving, errors } = state;
  const { IsReadOnly, HasPendingStaging } = inputs.fields;
  // Without a fresh record its company might not be this one.
  const isCurrent = Boolean(getAuthEmployeeLoaded) && !IsReadOnly && !HasPendingStaging;
  // A running save locks the fields, but isCurrent stays apart from it, and the button remains to
  // show that it is busy.
  const editable = isCurrent && !authorizationEmployeeSaving;
  // The inputProps below replace those from inputs and so must come after the spread; this page
  // hands on the errors alone, without remarks or reviewed values.
  const common = {
    ...inputs,
    inputProps: { errors },
    editable,
    colorText: editable ? Color.black : Color.darkGrey,
  };
  // Counts names whose error is a message or true; the false left by a mended field doesn't count.
  const errorsOf = (tab: number) => orders[tab]!.filter((name) => errors[name]).length;
  const labels = [texts.tab_PersonalInfo, texts.tab_BankAccount, texts.tab_EmergencyContact];
  // The notice is for a mistake that can't be seen from the open tab. With an error on FirstName
  // alone, the bank tab gets 0 and names the personal tab; on tab 0 itself, or without errors, the
  // result is -1 and no notice shows.
  const wrongTab = errorsOf(currentTab) ? -1 : labels.findIndex((_label, tab) => errorsOf(tab) > 0);

  return (
    <LoadingContainer isLoading={isOpening || getAuthEmployeeLoading} style={styles.page}>
      <TabsView
        activeTab={currentTab}
        onTabPress={(tab) => {
          Keyboard.dismiss();
          // The tab is also the key of FormPage, so a switch builds the page and its fields anew;
          // typed values live in the store and survive it.
          setCurrentTab(tab);
        }}
      >
        {labels.map((label, tab) => (
          <TabsItemView
            key={tab}
            testID={`personal-details-tab-${tab}`}
            label={label}
            badge={errorsOf(tab)}
          />
        ))}
      </TabsView>
      <FormPage
        key={currentTab}
        fields={fields}
        footer={
          <View {...keepsFocus} style={styles.footer}>
            {wrongTab >= 0 && (
              <Text variant="small" color={Color.red} style={styles.notice}>
                {`${labels[wrongTab]}: ${Onboarding.msg_SomeFieldIsIncorrect}`}
              </Text>
            )}
            {(isCurrent || authorizationEmployeeSaving) && (
              <Button
                testID="submit-changes-button"
                text={texts.btn_SubChang}
                isLoading={authorizationEmployeeSaving}
                onPress={save}
              />
            )}
            {Boolean(state.getAuthEmployeeError) && (
              <Button
                testID="retry-button"
                text={AppCommon.btn_Retry}
                onPress={() => dispatch(getEmployeeData())}
              />
            )}
          </View>
        }
      >
        {currentTab === PersonalDetailsTab.PERSONAL_INFO && (
          <Step1Fields
            {...common}
            isPersonalDetails
            navigator={navigator}
            showAddpostalAddress={state.showAddpostalAddress}
            showAddpostalAddressAction={() => dispatch(showAddpostalAddressAction())}
            canEditPersonalDetails={rights.canEditPersonalDetails}
            canEditAddressDetails={rights.canEditAddressDetails}
            canEditContactDetails={rights.canEditContactDetails}
            canEditPassportDetails={rights.canEditPassportDetails}
            canEditVisaDetails={rights.canEditVisaDetails}
            canEditVisaType={inputs.fields.CanEditVisaType}
          />
        )}
        {currentTab === PersonalDetailsTab.BANK_ACCOUNT && (
          <BankAccountForm
            {...common}
            isPersonalDetails
            navigator={navigator}
            editable={editable && rights.canEditBankDetails}
            fetchBankDetails={() => dispatch(fetchBankDetails())}
          />
        )}
        {currentTab === PersonalDetailsTab.EMERGENCY_CONTACT && (
          <Step4Fields
            {...common}
            editable={editable && rights.canEditEmergencyDetails}
            showAddemergencyContact={state.showAddemergencyContact}
            showAddemergencyContactAction={() => dispatch(showAddemergencyContactAction())}
          />
        )}
      </FormPage>
      <AlertModal
        visible={isPendingShown}
        nameIcon={Icon.ion.mdAlert}
        iconColor={Color.red}
        textInModal={Onboarding.msg_NeedToApprove}
        buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: hidePending }]}
        onRequestClose={hidePending}
      />
    </LoadingContainer>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  notice: { marginBottom: Space.size1x, textAlign: 'center' },
  footer: { paddingHorizontal: Space.size2x, paddingVertical: Space.size1x },
});
