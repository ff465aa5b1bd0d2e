/*
 * Lists the types as radio rows and writes the chosen one into the document being edited. The
 * choice travels through the store: this page dispatches it, and the editor beneath finds its
 * type, fields and file rules by the new key.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { RadioRow } from '@/components/RadioRow';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';
import { onDocumentChange } from '@/session/employeeRecord/actions/documents';

import { withOnboardingDocuments, type WithOnboardingDocuments } from './onboardingDocuments';

function TypePicker({
  navigator,
  route,
  onboardingDocuments: { types },
}: ScreenProps & WithOnboardingDocuments) {
  const dispatch = useAppDispatch();
  // Presses go through this instead of dispatching directly, so that one visit to the page yields
  // one choice.
  const takeChoice = useOneChoice({ navigator, route });
  // Serves twice: it marks the checked row and tells whether a press really changes the type.
  const selected = useAppSelector(
    (state) => state.authorizationReducer.currentEditableDocument.DocumentTypeGuidKey,
  );
  return (
    <ScrollView style={styles.page}>
      {types.map(({ GuidKey, Name }) => (
        <RadioRow
          key={GuidKey}
          testID="picker-row"
          label={Name}
          isChecked={GuidKey === selected}
          onPress={() =>
            takeChoice(() => {
              // Another type takes other files; the same one keeps them.
              if (GuidKey !== selected) dispatch(onDocumentChange(GuidKey, 'DocumentTypeGuidKey'));
            })
          }
        />
      ))}
    </ScrollView>
  );
}

/** The kinds of documents and qualifications that the company knows. */
export const DocumentTypes = withOnboardingDocuments(TypePicker);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
