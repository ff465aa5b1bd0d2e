/*
 * Leads through the signing on one page that changes its content. The list of documents collects
 * the keys of those read and opens the signature page; its signature is kept here and a
 * confirmation code is requested. Once that succeeds, the store's flag and the signature together
 * bring up the code form, and its confirmation opens the final page.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';

import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { queryConfirmationCode, setSigningDocuments } from '@/session/employeeRecord/actions/documents';
import { loadMissingDocumentTypes } from '@/session/employeeRecord/actions/entry';

import { ConfirmationCode } from './ConfirmationCode';
import { DocumentList } from './DocumentList';

/** A new employee reads the documents that the company has made out, signs them and confirms it with a code. */
export function SigningDocuments({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const isDocumentsSigned = useAppSelector((state) => state.authorizationReducer.isDocumentsSigned);
  // It lives as long as this page, and nowhere else.
  const [signatureData, setSignatureData] = useState<string | null>(null);
  const [read, setRead] = useState<readonly string[]>([]);

  // The flag lives in the store and can be left over from an earlier signing, so each visit starts
  // by taking it back.
  useVisit(() => {
    dispatch(setSigningDocuments(false));
    dispatch(loadMissingDocumentTypes());
  });

  const sendCode = async () => {
    // A failed request leaves the list in place with its read keys, so signing can be tried again.
    if ((await dispatch(queryConfirmationCode(read))) && navigator.isOpen(route)) {
      dispatch(setSigningDocuments(true));
    }
  };
  // The signature page holds the function from the render that opened it, so the code is requested
  // for the documents read by then.
  const onSign = (signature: string) => {
    setSignatureData(signature);
    void sendCode();
  };

  return isDocumentsSigned && signatureData ? (
    <ConfirmationCode
      signatureData={signatureData}
      read={read}
      onResend={sendCode}
      onConfirmed={() => {
        if (!navigator.isPresented(route)) return;
        Keyboard.dismiss();
        navigator.push({ ..._navPages.OnboardingFinal });
      }}
    />
  ) : (
    <DocumentList
      read={read}
      onRead={(key) => setRead((keys) => [...keys, key])}
      onSignDocuments={() => navigator.push({ ..._navPages.SignaturePage, pageProps: { onSign } })}
    />
  );
}
