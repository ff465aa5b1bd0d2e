/*
 * Works out from four parts of the store what the company asks for, what has been uploaded and
 * what is still missing, and hands this to a screen as one prop. `getOnboardingDocuments` does the
 * sorting from its arguments alone, so it can be called without a screen; the wrapper selects the
 * four parts and calls it again when one of them changes. Both `missing` and `hasFailedFile` rest
 * on the same test of a file, its `GuidKey`.
 */
import { useMemo, type ComponentType } from 'react';

import { useAppSelector } from '@/core/hooks';
import type {
  AuthorizationState,
  DocumentType,
  MandatoryDocument,
  OnboardingDocument,
  OnboardingFile,
} from '@/core/state/authorization';

export interface UploadedDocument extends OnboardingDocument {
  /** What the company calls this kind of document. */
  name: string;
  /** A reviewer wants one of its files changed. */
  hasFileComment: boolean;
  /** One of its files never reached the service. */
  hasFailedFile: boolean;
}

/** The documents and qualifications of a new employee, and what the company asks for. */
export interface OnboardingDocuments {
  documentTypes: DocumentType[];
  mandatory: MandatoryDocument[];
  /** Of documents, then of qualifications. */
  types: DocumentType[];
  /**
   * Has the order and length of `allUploadedDocuments`, so a position here is a position there.
   * `UploadsPage` hands such an index to the editor.
   */
  uploaded: UploadedDocument[];
  missing: MandatoryDocument[];
}

type Source = Pick<
  AuthorizationState,
  'fields' | 'documentTypes' | 'qualificationTypes' | 'allUploadedDocuments'
>;

/**
 * The key alone decides; `uploadingFailure` isn't looked at.
 */
const isStored = ({ GuidKey }: OnboardingFile): boolean => Boolean(GuidKey);

export function getOnboardingDocuments({
  fields,
  documentTypes,
  qualificationTypes,
  allUploadedDocuments,
}: Source): OnboardingDocuments {
  const mandatory = [...(fields.MandatoryDocuments ?? []), ...(fields.MandatoryQualifications ?? [])];
  // When a kind is asked for twice, the last name counts.
  const names = new Map(mandatory.map(({ DocumentTypeGuidKey, Name }) => [DocumentTypeGuidKey, Name]));
  // The company's wording replaces the general one: Identity becomes Passport or birth certificate
  // when the company asks for it so. The types are copied, which leaves those in the store as they
  // are.
  const types = [...documentTypes, ...qualificationTypes].map((type) => ({
    ...type,
    Name: names.get(type.GuidKey) ?? type.Name,
  }));
  // `names` is added once more at the end for required kinds that aren't among the loaded types;
  // without it they would have no name.
  const typeNames = new Map([...types.map(({ GuidKey, Name }) => [GuidKey, Name] as const), ...names]);
  // A document with null, empty or only keyless files doesn't count as provided.
  const provided = new Set(
    allUploadedDocuments
      .filter(({ Files }) => Files?.some(isStored))
      .map(({ DocumentTypeGuidKey }) => DocumentTypeGuidKey),
  );
  return {
    documentTypes,
    mandatory,
    types,
    uploaded: allUploadedDocuments.map((document) => ({
      ...document,
      name: typeNames.get(document.DocumentTypeGuidKey ?? '') ?? '',
      hasFileComment: Boolean(document.Files?.some(({ Comment }) => Comment)),
      hasFailedFile: Boolean(document.Files?.some((file) => !isStored(file))),
    })),
    missing: mandatory.filter(({ DocumentTypeGuidKey }) => !provided.has(DocumentTypeGuidKey)),
  };
}

export interface WithOnboardingDocuments {
  onboardingDocuments: OnboardingDocuments;
}

/** Gives a screen the prop `onboardingDocuments`. */
export function withOnboardingDocuments<P extends WithOnboardingDocuments>(
  Screen: ComponentType<P>,
): ComponentType<Omit<P, keyof WithOnboardingDocuments>> {
  return function ScreenWithOnboardingDocuments(props) {
    const fields = useAppSelector((state) => state.authorizationReducer.fields);
    const documentTypes = useAppSelector((state) => state.authorizationReducer.documentTypes);
    const qualificationTypes = useAppSelector((state) => state.authorizationReducer.qualificationTypes);
    const allUploadedDocuments = useAppSelector((state) => state.authorizationReducer.allUploadedDocuments);
    // The sorting builds new arrays at each call. The memo keeps one result for as long as the
    // four parts stay the same.
    const onboardingDocuments = useMemo(
      () => getOnboardingDocuments({ fields, documentTypes, qualificationTypes, allUploadedDocuments }),
      [fields, documentTypes, qualificationTypes, allUploadedDocuments],
    );
    // TypeScript can't see that the remaining props and this one make up `P` again, hence the
    // cast.
    return <Screen {...(props as P)} onboardingDocuments={onboardingDocuments} />;
  };
}
