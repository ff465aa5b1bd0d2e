/*
 * Shows the side menu: a header, then either the entries or the list of other companies, and the
 * app version at the bottom. The entries are picked from the store by role, features and
 * permissions. Their presses change the page stack through the navigator or dispatch thunks that
 * may first log an event or change the store. Nothing here closes the drawer, since the shell
 * listens to the stack for that.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AppVersionText } from '@/components/AppVersionText';
import { InstanceList } from '@/components/InstanceList';
import { analyticsActions } from '@/core/analytics';
import { CovidSurveyAction } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Instance } from '@/core/state/user';
import type { AppThunk } from '@/core/store';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { switchInstance } from '@/session/actions/instances';
import { logout } from '@/session/actions/logout';
import { setUserRole } from '@/session/actions/user';
import {
  isDashboardAvailable,
  isModeSwitchingAvailable,
  isNoticeBoardAvailable,
  isPayslipsListAvailable,
} from '@/session/selectors';

import { navigateToDefaultScreen } from '../actions';
import { clearEndpointUrl } from '../featureActions';
import { navigator } from '../navigator';
import { _navPages, type PageName } from '../pages';
import { SideMenuHeader } from './SideMenuHeader';
import { SideMenuItem } from './SideMenuItem';

const { icons } = SideMenuItem;
const { events, logEvent } = analyticsActions;

/** Brings a page forward that was visited before; it opens anew only when there is none. */
function redirectWithCheckExistRoute(name: PageName) {
  // Pages are matched by title, so two pages that share a title would count as the same one.
  const page = _navPages[name];
  const visited = navigator.getCurrentRoutes().find(({ title }) => title === page.title);
  if (visited) {
    // The route found in the stack is passed itself, not a fresh copy of the page, because it
    // stands for the page already there.
    navigator.jumpTo(visited);
  } else {
    // A copy goes on the stack, so the route there is a different object from the shared entry in
    // _navPages.
    navigator.push({ ...page });
  }
}

const navigateToPersonalDetails = (): AppThunk => (dispatch, getState) => {
  // An endpoint address that is still set is cleared before the page comes forward, whether that
  // page is new or visited.
  if (getState().authorizationReducer.endpointUrl) {
    dispatch(clearEndpointUrl());
  }
  redirectWithCheckExistRoute('PersonalDetails');
};

const navigateToPayslips = (): AppThunk => (dispatch) => {
  // Logging is not waited for, so the page opens without delay.
  void dispatch(logEvent(events.payslipsViewed));
  redirectWithCheckExistRoute('Payslips');
};

/**
 * Pushes without looking for a visited survey, because the route carries its own data, which an
 * older route might not share.
 */
const navigateToCovidSurvey = () =>
  navigator.push({ ..._navPages.CovidSurvey, data: { action: CovidSurveyAction.direct } });

const switchMode =
  (toManager: boolean): AppThunk =>
  (dispatch) => {
    void dispatch(logEvent(toManager ? events.managerModeEnabled : events.employeeModeEnabled));
    // The role must be in the store before the default page is opened: navigateToDefaultScreen is
    // not told the side. Going to the manager side ends on MSSDashboardPage, going back on
    // MessagesPage.
    dispatch(setUserRole(toManager));
    dispatch(navigateToDefaultScreen());
  };

/**
 * With several companies the default one counts: Harbour (default) and Northside give "Harbour". A
 * single company is named even if it is not marked as default. No company, or several without a
 * default, gives an empty text.
 */
const getInstanceName = (instances: Instance[]) =>
  (instances.length > 1 ? instances.find(({ isDefault }) => isDefault) : instances[0])?.name ?? '';

/** The drawer's content. The shell closes the drawer with every page that opens. */
export function SideMenu() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const instances = useAppSelector((state) => state.userReducer.instances);
  // Holds the wish alone. What is shown also depends on the number of companies, so a wish kept
  // while there was one company takes effect again when a second arrives.
  const [isListWanted, setListWanted] = useState(false);
  const isInstanceSelectable = instances.length > 1;
  // The list may have been left open by somebody with more companies.
  const isInstancesListVisible = isListWanted && isInstanceSelectable;

  // The menu is drawn outside the shell's safe area and adds the insets itself. They are padding,
  // so the dark colour reaches the top edge and the white one the bottom edge. The default company
  // is left out of the list, as the header already names it.
  return (
    <View style={[styles.menu, { paddingTop: top }]}>
      <SideMenuHeader
        instanceName={getInstanceName(instances)}
        isInstancesListVisible={isInstancesListVisible}
        isInstanceSelectable={isInstanceSelectable}
        onInstancePress={() => setListWanted(!isInstancesListVisible)}
      />
      <View style={[styles.content, { paddingBottom: bottom }]}>
        {isInstancesListVisible ? (
          <InstanceList
            instances={instances.filter(({ isDefault }) => !isDefault)}
            onInstanceSelect={(instance) => {
              // The list closes before the switch starts, so the entries are back at once however
              // long the switch takes.
              setListWanted(false);
              void dispatch(switchInstance(instance));
            }}
          />
        ) : (
          <Entries />
        )}
        <View style={styles.version}>
          <AppVersionText />
        </View>
      </View>
    </View>
  );
}

/**
 * Kept apart from SideMenu, so its selectors are subscribed only while the entries are on screen
 * and not while the company list replaces them.
 */
function Entries() {
  const dispatch = useAppDispatch();
  const { Navigation } = useScreenTexts();
  const isManagerRole = useAppSelector((state) => state.userReducer.isManagerRole);
  const hasModes = useAppSelector(isModeSwitchingAvailable);
  const hasSurvey = useAppSelector((state) => state.userReducer.covidSurveySupported);
  const hasDashboard = useAppSelector(isDashboardAvailable);
  const hasPersonalDetails = useAppSelector(
    (state) => state.accessLevelPermissionsReducer.canViewPersonalInfo,
  );
  const hasNoticeboard = useAppSelector(isNoticeBoardAvailable);
  const hasPayslips = useAppSelector(isPayslipsListAvailable);

  // Settings and logout stand without a condition, so the menu is never empty. The test ID of the
  // mode entry names the side it leads to, not the current one: a manager sees
  // switch-to-ess-button. The handlers that dispatch return the result, so a promise from logout,
  // for instance, blocks further presses until it settles.
  return (
    <ScrollView style={styles.entries}>
      {hasModes ? (
        <SideMenuItem
          testID={isManagerRole ? 'switch-to-ess-button' : 'switch-to-mss-button'}
          leftIcon={icons.mode}
          leftIconSize={25}
          rightIcon={icons.longArrow}
          text={isManagerRole ? Navigation.menu_SwitchToEmployee : Navigation.menu_SwitchToManager}
          onPress={() => dispatch(switchMode(!isManagerRole))}
        />
      ) : null}
      {hasSurvey ? (
        <SideMenuItem
          leftIcon={icons.virus}
          leftIconSize={25}
          text={_navPages.CovidSurvey.navTitle}
          onPress={navigateToCovidSurvey}
        />
      ) : null}
      {hasDashboard ? (
        <SideMenuItem
          testID="dashboard-button"
          leftIcon={icons.dashboard}
          text={Navigation.menu_Dashboard}
          onPress={() => redirectWithCheckExistRoute('MSSDashboardPage')}
        />
      ) : null}
      {hasPersonalDetails ? (
        <SideMenuItem
          testID="personal-details-button"
          leftIcon={icons.user}
          text={Navigation.menu_Person}
          onPress={() => dispatch(navigateToPersonalDetails())}
        />
      ) : null}
      <SideMenuItem
        testID="settings-button"
        leftIcon={icons.settings}
        leftIconSize={22}
        text={Navigation.menu_Settings}
        onPress={() => redirectWithCheckExistRoute('SettingsPage')}
      />
      {hasNoticeboard ? (
        <SideMenuItem
          testID="notice-board-button"
          leftIcon={icons.noticeboard}
          leftIconSize={23}
          text={Navigation.menu_Noticeboard}
          onPress={() => redirectWithCheckExistRoute('Noticeboard')}
        />
      ) : null}
      {hasPayslips ? (
        <SideMenuItem
          testID="payslips-button"
          leftIcon={icons.payslips}
          text={Navigation.menu_Payslips}
          onPress={() => dispatch(navigateToPayslips())}
        />
      ) : null}
      <SideMenuItem
        testID="logout-button"
        leftIcon={icons.logout}
        text={Navigation.menu_Logout}
        isBottomBorderVisible={false}
        onPress={() => dispatch(logout())}
      />
    </ScrollView>
  );
}

/**
 * The entries take up the free height, which keeps the version at the bottom when there are few of
 * them.
 */
const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: Color.neutralDarkestGrey },
  content: { flex: 1, backgroundColor: Color.white },
  entries: { flex: 1, paddingTop: Space.size1x },
  version: { paddingVertical: Space.size1_5x },
});
