/*
 * Puts together the page on which a timesheet is created, changed or viewed. The outer component
 * offers the route's props as the editor's mode and has the shared state cleared when the page is
 * left; the inner one starts the loading that this mode calls for. The sections take no timesheet
 * data from here: they get at the store themselves and reach the page through the shell, which
 * carries the navigator, the anchors and a way to show that work is going on. Saving, creating and
 * removing come from useControls and are handed to the bottom bar, the delete button and the
 * dialogs.
 */
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { KeyboardAwareScroll } from '@/components/KeyboardAwareScroll';
import { LoadingContainer } from '@/components/LoadingContainer';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { useScreenTexts } from '@/localisation/l';
import { ClearedOnLeaving } from '@/navigation/ClearedOnLeaving';
import type { ScreenProps } from '@/navigation/screenProps';

import { clearTimesheetData, isStoring } from './actions';
import { BottomBar } from './components/BottomBar';
import { Dialogs } from './components/Dialogs';
import { EmployeeSection } from './components/EmployeeSection';
import { Sections } from './components/Sections';
import { TimesSection } from './components/TimesSection';
import { TogglesSection } from './components/TogglesSection';
import { getControlsPermissions } from './permissions';
import { EditorShellContext, useSections, type EditorShell } from './shell';
import { openTimesheet, setInitialData } from './startValues';
import { useControls } from './useControls';
import { EditorModeContext, usePermissions } from './usePermissions';

/**
 * One shared object, so that a route without props gives the context the same value on every
 * render. A new one each time would draw all its readers again.
 */
const plain: NewTimesheetPageProps = {};

/** One timesheet: to create, to change, to authorise, to look at, or as the shift that is offered to others. */
export function NewTimesheetPage(props: ScreenProps) {
  return (
    <ClearedOnLeaving {...props} clear={clearTimesheetData}>
      <EditorModeContext value={props.route.pageProps ?? plain}>
        <Editor {...props} />
      </EditorModeContext>
    </ClearedOnLeaving>
  );
}

/** Draws only the frame: each section reads and changes its own share of the timesheet. */
function Editor({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const mode = useContext(EditorModeContext);
  const isLoaded = useAppSelector((state) => state.timesheetEditorReducer.isTimesheetDataLoaded);
  const isBusy = useAppSelector(isStoring);
  // A count and not a flag, because jobs may overlap: with two started and one finished it stands
  // at 1, and the page still waits.
  const [waits, setWaits] = useState(0);
  const { scroll, content, open, toggle, scrollTo, anchor } = useSections();
  const controls = useControls({ navigator, route, scrollTo });

  // Made once, so the context value stays the same and the sections are not redrawn with the
  // frame. It follows that anchor and noteComment are those of the first render and must go on
  // working later.
  const [shell] = useState<EditorShell>(() => ({
    navigator,
    anchor,
    noteComment: controls.noteComment,
    // The count goes down on failure too, but finally passes a rejection on, so the work has to
    // handle its own errors. The updates build on the previous count, as this function never sees
    // a newer render.
    waitFor(work) {
      setWaits((count) => count + 1);
      void work.finally(() => setWaits((count) => count - 1));
    },
  }));

  // A mode that is neither of these two loads nothing here. In edit mode a timesheetId is
  // required. If the timesheet can't be opened, popPage is given this route, so a page that has
  // come on top meanwhile is left alone.
  useVisit(() => {
    if (mode.isEditMode) {
      void dispatch(openTimesheet(mode.timesheetId!)).then((isHere) => isHere || navigator.popPage(route));
    } else if (mode.isNew && !mode.isCreateExistingMode) {
      shell.waitFor(dispatch(setInitialData(mode.selectedDate)));
    }
  });

  // Two kinds of waiting: isLoading holds until an existing timesheet has arrived and never
  // applies outside edit mode, while isWaiting covers storing and the jobs given to waitFor.
  return (
    <EditorShellContext value={shell}>
      <LoadingContainer isLoading={Boolean(mode.isEditMode) && !isLoaded} isWaiting={isBusy || waits > 0}>
        <KeyboardAwareScroll
          ref={scroll}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={styles.page}
        >
          <View ref={content} collapsable={false}>
            <View style={styles.fields}>
              <EmployeeSection />
              <TimesSection />
              <TogglesSection />
            </View>
            <Sections open={open} onToggle={toggle} />
            <DeleteButton onPress={controls.askToRemove} />
          </View>
        </KeyboardAwareScroll>
        <BottomBar onCreate={controls.create} onSave={controls.save} onFindPeople={controls.findPeople} />
      </LoadingContainer>
      <Dialogs {...controls} />
    </EditorShellContext>
  );
}

/**
 * Reads the lock and the permissions itself, so a change to them does not redraw the frame.
 * Without permission there is no button at all; a locked timesheet keeps it, but disabled.
 */
function DeleteButton({ onPress }: { onPress: () => void }) {
  const { Common } = useScreenTexts();
  const { isDeleteButtonVisible } = usePermissions(getControlsPermissions);
  const isLocked = useAppSelector((state) => state.timesheetEditorReducer.isLocked);
  return isDeleteButtonVisible ? (
    <Button
      isBordered
      text={Common.btn_Delete}
      isDisabled={isLocked}
      onPress={onPress}
      style={styles.delete}
    />
  ) : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  fields: { paddingHorizontal: Space.size2x, paddingBottom: Space.size2x },
  delete: { padding: Space.size2x },
});
