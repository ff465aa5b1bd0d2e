/*
 * Draws the right side of the bar from a description whose `kind` selects the control. The buttons
 * keep no state of their own: a press dispatches an action, opens a page or emits an event, and
 * the outcome comes back as new `content`. Two kinds need more than one button's worth of logic
 * and have their own components, the list's search and filter controls and the button for a blank
 * form.
 */
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { resetDeviceLanguage } from '@/core/appActions';
import { MssPageEnum } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { eventEmitter } from '@/core/emitter';
import { useAppDispatch } from '@/core/hooks';
import { useParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';
import { Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { setRoute } from '../actions';
import { changeMultiselectMode, scrollToCenter, selectAllAvailableEmployees } from '../featureActions';
import { getPresentedRoute, navigator } from '../navigator';
import { _navPages } from '../pages';
import { GlyphButton, TextButton } from './buttons';
import type { NavBarRight } from './content';
import { TimesheetAuthOptionsDropdown } from './TimesheetAuthOptionsDropdown';

type ListContent = Extract<NavBarRight, { kind: 'list' }>;

const centeringTime = 1000;

/**
 * The flag is a pulse: it goes on at the press and off after 1000 ms, so that a later press is
 * again a change from false to true. The timer dispatches to the store and so still ends the pulse
 * if the button has gone by then.
 */
const centreToday = (): AppThunk => (dispatch) => {
  dispatch(scrollToCenter(true));
  setTimeout(() => dispatch(scrollToCenter(false)), centeringTime);
};

/** The page and its place in the stack stay; only the bar turns into a search field. */
const startSearch = () =>
  setRoute({
    ...getPresentedRoute(),
    title: _navPages.EmployeeSearchPage.title,
    navBarLeftIcon: 'ion/ios-arrow-back',
    navBarRightIcon: undefined,
  });

/**
 * Pushes a copy of the page's record with `pageType` added, which tells the filter page whose
 * filters to show; the shared record stays as it is.
 */
const openFilters = (pageType: MssPageEnum) =>
  navigator.push({ ..._navPages.SelectMSSFilter, data: { pageType } });

/**
 * Also compared with the icon below, to give this one glyph a spoken label.
 */
const information = 'ion/ios-information-circle-outline';

const SmallLoader = () => <Loader size="small" style={styles.loader} />;

export function RightButton({ content }: { content: NavBarRight }) {
  const dispatch = useAppDispatch();
  const { MessagesNavButtons } = useParts();
  const { Common, AppCommon } = useScreenTexts();
  switch (content.kind) {
    case 'loader':
      return <SmallLoader />;
    case 'messages':
      // The messages feature supplies its own buttons through the parts; until they are provided
      // this side stays empty.
      return MessagesNavButtons ? <MessagesNavButtons /> : null;
    case 'today':
      return (
        <>
          {content.isLoading ? <SmallLoader /> : null}
          <TextButton
            isAction
            testID="nav-today-button"
            text={AppCommon.str_Today}
            onPress={() => dispatch(centreToday())}
          />
        </>
      );
    case 'cancelSelection':
      // Called without a mode, it turns the selection over, which here means off. The arrow
      // function also keeps the press event from being passed as the mode.
      return <TextButton text={Common.btn_Cancel} onPress={() => dispatch(changeMultiselectMode())} />;
    case 'reset':
      return (
        <TextButton isAction text={Common.btn_Reset} onPress={() => void dispatch(resetDeviceLanguage())} />
      );
    case 'selectAll':
      return (
        <TextButton
          isAction
          testID="select-all-button"
          text={AppCommon.btn_SelectAll}
          onPress={() => dispatch(selectAllAvailableEmployees())}
        />
      );
    case 'apply':
      // The button doesn't know the chosen filters. It only emits the event, and whoever listens
      // has to apply them.
      return (
        <TextButton
          text={Common.btn_Apply}
          isDisabled={content.isDisabled}
          onPress={() => eventEmitter.emit('apply-filters')}
        />
      );
    case 'list':
      return <ListButtons {...content} />;
    case 'glyph':
      return <InformationButton icon={content.icon} />;
  }
}

/**
 * `isSearched` has three states: null leaves the search button out, false shows it plain and true
 * shows it active. `hasOptions` swaps the funnel for a dropdown whose filter entry opens the same
 * page.
 */
function ListButtons({ page, isSearched, isFiltered, hasOptions }: ListContent) {
  const dispatch = useAppDispatch();
  const { AppCommon, Account } = useScreenTexts();
  return (
    <View style={styles.row}>
      {isSearched === null ? null : (
        <GlyphButton
          testID={page === MssPageEnum.attendance ? undefined : 'nav-search-button'}
          name={Icon.ion.iosSearch}
          isActive={isSearched}
          accessibilityLabel={AppCommon.ttl_Search}
          onPress={() => dispatch(startSearch())}
        />
      )}
      {hasOptions ? (
        <TimesheetAuthOptionsDropdown
          changeMultiselectMode={(mode) => dispatch(changeMultiselectMode(mode))}
          hasActiveFilters={isFiltered}
          onFilterPress={() => openFilters(page)}
        />
      ) : (
        <GlyphButton
          name={Icon.ion.iosFunnel}
          isActive={isFiltered}
          accessibilityLabel={Account.ttl_Filter}
          onPress={() => openFilters(page)}
        />
      )}
    </View>
  );
}

/** Shows the blank form that the page is filled in for. */
function InformationButton({ icon }: { icon: string }) {
  const dispatch = useAppDispatch();
  // A thunk, so that the route and the loading flag are read at the moment of the press, not when
  // the button was drawn.
  const open = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
    const { routerReducer, authorizationReducer } = getState();
    // On any other page, or without a route, the lookup gives undefined and the press does
    // nothing.
    const template = { TFNDeclarationPage: 0, SuperannuationChoiceForm: 1 }[routerReducer.route?.title ?? ''];
    // Compared with undefined because 0 is a valid template, the one for `TFNDeclarationPage`. The
    // flag ignores a second press while a template is still being fetched.
    if (template !== undefined && !authorizationReducer.gettingDocumentTemplate) {
      // Loaded on demand, so the bar doesn't pull in the code for documents. A failed import
      // rejects the thunk and reaches the `catch` on the button.
      const { getDocumentTemplate } = await import('@/session/employeeRecord/actions/documents');
      await dispatch(getDocumentTemplate(template));
    }
  };
  return (
    <GlyphButton
      name={icon as IconName}
      size={30}
      accessibilityLabel={icon === information ? 'Show the blank form' : undefined}
      onPress={() => void dispatch(open()).catch(CrashReporter.notifyDefect)}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  loader: { flexGrow: 0, flexBasis: 'auto', width: TouchTarget, height: TouchTarget, padding: Space.size1x },
});
