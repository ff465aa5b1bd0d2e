/*
 * Shows the descriptive part of a timesheet: one picker for each detail, then the comment and the
 * rating. Each piece reads its own slice of the store and decides for itself whether it is
 * visible, so a change to one leaves the others undrawn. Before that, the section checks whether
 * the viewer may see any detail or the comment, and shows a stub if not. Details are picked on a
 * separate page, while the comment is written to the store as it is typed.
 */
import { memo, useContext } from 'react';
import { shallowEqual } from 'react-redux';

import { FormTextField } from '@/components/FormTextField';
import { NoResultsText } from '@/components/NoResultsText';
import { RatingFaces } from '@/components/RatingFaces';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { DetailName } from '@/core/state/timesheetEditor';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { setComment } from '../actions';
import { detailNames, getDetailLabel, getDetailRow, getFilterType, isRequired } from '../details';
import { getDetailsPermissions } from '../permissions';
import { useEditorShell } from '../shell';
import { EditorModeContext, usePermissions } from '../usePermissions';

import { FieldWarning, ItemPicker, Row, SectionContainer, underlined } from './controls';

/** Where and as what somebody worked, and what there is to say about it. */
export const TimesheetDetailsSection = memo(function TimesheetDetailsSection() {
  // The permission's key is built from the detail's name, so each name in `detailNames` needs a
  // matching `canView…Field`. One visible detail is enough for the form to be drawn. The rating
  // has no say: if the rest is hidden, it isn't drawn either.
  const isEmpty = useAppSelector(
    ({ accessLevelPermissionsReducer: can }) =>
      !can.canViewCommentsField && !detailNames.some((name) => can[`canView${name}Field`]),
  );
  if (isEmpty) {
    return <NoResultsText />;
  }
  return (
    <SectionContainer>
      {detailNames.map((name) => (
        <DetailField key={name} name={name} />
      ))}
      <Comment />
      <Rating />
    </SectionContainer>
  );
});

const DetailField = memo(function DetailField({ name }: { name: DetailName }) {
  const texts = useScreenTexts();
  const { navigator } = useEditorShell();
  const mode = useContext(EditorModeContext);
  // Compared field by field, so the row is redrawn when its value or one of its flags changes, and
  // not merely because a new object was returned.
  const { value, isVisible, isEnabled } = useAppSelector(
    (state) => getDetailRow(state, mode, name),
    shallowEqual,
  );
  if (!isVisible) {
    return null;
  }
  // The page learns only which kind of value to list; the chosen one shows up here through the
  // store.
  const openValues = () =>
    navigator.push({
      ..._navPages.NewTimesheetDetailsValuesPage,
      navTitle: getDetailLabel(texts, name),
      pageProps: { filterType: getFilterType(name) },
    });
  // For a required detail that is disabled, the warning's text is hidden but its anchor stays
  // mounted.
  return (
    <>
      <Row>
        <ItemPicker
          testID={`detail-${name}`}
          placeholder={getDetailLabel(texts, name)}
          value={value}
          isEditable={isEnabled}
          onPress={openValues}
        />
      </Row>
      {isRequired(name) && <FieldWarning check={name} isVisible={isEnabled} />}
    </>
  );
});

function Comment() {
  const { AppCommon } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { noteComment } = useEditorShell();
  const comment = useAppSelector((state) => state.timesheetEditorReducer.comment);
  const isVisible = useAppSelector((state) => state.accessLevelPermissionsReducer.canViewCommentsField);
  const { isCommentEditable } = usePermissions(getDetailsPermissions);
  if (!isVisible) {
    return null;
  }
  // A comment that is null or undefined is shown as '', so the field gets a string in every case.
  return (
    <Row>
      <FormTextField
        testID="comment"
        isMultilined
        hideErrorField
        maxLength={255}
        placeholder={AppCommon.lbl_Comment}
        value={comment ?? ''}
        editable={isCommentEditable}
        style={isCommentEditable && underlined}
        onChange={(text) => {
          // The shell hears of every edit, clearing the text included, before the store gets it.
          noteComment();
          dispatch(setComment(text));
        }}
      />
    </Row>
  );
}

/** What the employee thought of the shift, for those who only read the timesheet. */
function Rating() {
  const { TimesheetEditor } = useScreenTexts();
  const rating = useAppSelector((state) => state.timesheetEditorReducer.shiftRating);
  const { isDetailsSectionEditable } = usePermissions(getDetailsPermissions);
  // The whole `&&` is the condition of the ternary, so a rating of 0 yields null. Written as
  // `rating && <Row>`, it would return the 0 itself, and React Native fails on a bare number
  // outside a text element.
  return rating && !isDetailsSectionEditable ? (
    <Row>
      <RatingFaces isDisplayOnly label={TimesheetEditor.lbl_ShiftRating} currentRating={rating} />
    </Row>
  ) : null;
}
