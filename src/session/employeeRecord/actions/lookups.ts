/*
 * Asks the central service for addresses, phone checks, bank names and superannuation funds, and
 * puts the answers into the authorization slice. Look-ups that write into the form run through
 * `fillIn`, which puts them under the loader and catches their failures; searches and the phone
 * check go through `perform` with a group of request actions. Answers can come late, so they are
 * guarded in different ways: a busy flag in the slice, a comparison with what is typed by now, or
 * a `createLatest` counter. The slice is read again after a wait wherever an old copy would
 * overwrite newer input.
 */
import { Keyboard } from 'react-native';

import { actionTypes } from '@/core/actionTypes';
import { asList, load, refuse } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import { perform } from '@/core/api/perform';
import { setErrorSettings } from '@/core/alert';
import type { RequestAction } from '@/core/api/types';
import { underLoader } from '@/core/appActions';
import { CrashReporter } from '@/core/crashReporter';
import { createLatest } from '@/core/helpers/latest';
import { StringExt } from '@/core/helpers/StringExt';
import type { AddressSuggestion } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import { without } from '../reducer/details';
import * as requests from '../requests';
import { onChange } from './details';

const { SEARCH_ADDRESSES, VALIDATE_PHONE, SEARCH_SUPERANNUATION_FUNDS, SET_FUND_BY_USI } = actionTypes;

/*
 * Fields that the central service can fill in. No look-up rejects: without an answer people type on.
 */

/** For answers of which a refusal tells something too. */
const ask =
  <T>(request: RequestAction<T>): AppThunk<Promise<T | null | undefined>> =>
  async (dispatch) =>
    (await dispatch(request)).data;

/**
 * Closes the keyboard, then runs the look-up under the loader. A rejection ends in the crash
 * reporter, so callers can await this without a catch, but they don't learn from it whether
 * anything was filled in.
 */
const fillIn =
  (lookUp: AppThunk<Promise<void>>): AppThunk<Promise<void>> =>
  (dispatch) => {
    Keyboard.dismiss();
    return dispatch(underLoader(lookUp)).catch(CrashReporter.notifyDefect);
  };

/**
 * Counted after suggestions without a text are dropped: of six with two blank ones, the other four
 * are all kept.
 */
const MOST_ADDRESSES = 4;

const findAddresses =
  (search: requests.AddressSearch): AppThunk<Promise<AddressSuggestion[]>> =>
  async (dispatch) => {
    const reply = await dispatch(ask(requests.searchAddresses(search)));
    // A missing reply and a refusal both become an error, so that neither is cached as an empty
    // list of suggestions.
    if (!reply?.success) {
      throw new ApiError();
    }
    return asList(reply.addresses)
      .filter(({ text }) => text)
      .slice(0, MOST_ADDRESSES);
  };

/** One search at a time; texts that were asked for before are answered from the slice. */
export const searchAddresses =
  (text: string, isPostal = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { authorizationReducer, appSettingsReducer } = getState();
    const { isSearchingAddresses, cachedAddresses, onboardingCode, fields } = authorizationReducer;
    // A text that comes while a search runs is dropped, not queued; the caller has to ask again
    // for it.
    if (isSearchingAddresses) {
      return;
    }
    const countryCode = isPostal ? authorizationReducer.postalCountryCode : authorizationReducer.countryCode;
    // The country is part of the key because the same text gives other suggestions elsewhere: "10
    // High" is kept as "AU_10 High" for AU and as "NZ_10 High" for NZ. Home and postal searches
    // share an entry when their countries are equal.
    const key = `${countryCode}_${text}`;
    const toFields = (addresses?: AddressSuggestion[]) => ({ payload: { addresses, isPostal } });
    // Tests for the key and not for its content, so a search that found nothing counts as answered
    // too. SUCCESS goes out without a REQUEST before it.
    if (Object.hasOwn(cachedAddresses, key)) {
      dispatch({ ...toFields(cachedAddresses[key]), type: SEARCH_ADDRESSES.SUCCESS });
      return;
    }
    const language = appSettingsReducer.deviceLanguage;
    const request = { text, onboardingCode, email: fields.Email, countryCode, language };
    // Started once and held as a promise: `perform` reports its outcome, and the line that fills
    // the cache reads the same result without a second request. After a failure nothing is cached,
    // so the same text can be searched again.
    const searching = dispatch(findAddresses(request));
    if (await dispatch(perform(SEARCH_ADDRESSES, () => searching, toFields))) {
      dispatch({ type: actionTypes.CACHE_ADDRESSES, payload: { [key]: await searching } });
    }
  };

export const removeAddresses = () => ({ type: actionTypes.REMOVE_ADDRESSES });

/** Fills in the address of a suggestion. */
export const fetchAddress = (id = '', isPostal = false): AppThunk<Promise<void>> =>
  fillIn(async (dispatch, getState) => {
    const { onboardingCode, fields } = getState().authorizationReducer;
    const reply = await dispatch(load(requests.fetchAddress(id, onboardingCode, fields.Email)));
    const { addressInfo } = reply;
    // A reply without an address is handled as a refusal, and the fields keep what they had.
    if (!addressInfo) {
      return dispatch(refuse(reply));
    }
    const shouldCapitalize = getState().systemSettingsReducer.KWMobileAppAutoCapitalise;
    // A part that the service leaves null is passed on as an empty text, so it still replaces the
    // old value and no suburb of the former address stays behind.
    const toCapitals = (text: string | null) => StringExt.toUpperCase(text ?? '', shouldCapitalize);
    // Picks the set of fields: with `isPostal` the suburb goes to `PostalSuburb`, otherwise to
    // `Suburb`.
    const prefix = isPostal ? 'Postal' : '';
    const address = {
      [`${prefix}Country`]: toCapitals(addressInfo.country),
      [`${prefix}Address`]: toCapitals(addressInfo.street),
      [`${prefix}Suburb`]: toCapitals(addressInfo.suburb),
      [`${prefix}PostCode`]: toCapitals(addressInfo.postCode),
      [`${prefix}State`]: toCapitals(addressInfo.state),
    };
    // The record as it is by now, or else what was written in between would be lost.
    const current = getState().authorizationReducer;
    // The handler replaces fields and errors as a whole, so both are passed complete. Only the
    // errors of the five filled fields are taken away.
    dispatch({
      type: actionTypes.UPDATE_AUTH_FIELDS,
      nextFields: { ...current.fields, ...address },
      nextErrors: without(current.errors, ...Object.keys(address)),
    });
  });

export const setCountryCode = (payload: string, isPostal?: boolean) => ({
  type: isPostal ? actionTypes.SET_POSTAL_COUNTRY_CODE : actionTypes.SET_COUNTRY_CODE,
  payload,
});

/** Checks a mobile number, one at a time, and gives it its international form. */
export const validatePhone =
  (phoneNumber = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isValidatingPhone, onboardingEmail, countryCode, onboardingCode } =
      getState().authorizationReducer;
    // The flag is set by REQUEST and cleared by SUCCESS or FAILURE; a call in between returns
    // without checking its number.
    if (isValidatingPhone) {
      return;
    }
    const query = { email: onboardingEmail, countryCode, onboardingCode, phoneNumber };
    await dispatch(perform(VALIDATE_PHONE, load(requests.validatePhone(query)), (payload) => ({ payload })));
  };

/** Fills in the bank that an Australian BSB number belongs to. */
export const fetchBankDetails = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { authorizationReducer, userReducer } = getState();
  const { fields, onBoardingCode } = authorizationReducer;
  if (!StringExt.isAustralia(fields.Country)) {
    return;
  }
  // Without a session token the request carries the onboarding code and the e-mail address; with
  // one, the bank number is enough.
  const newcomer = userReducer.centralApiSessionToken
    ? {}
    : { onboardingCode: onBoardingCode, email: fields.Email };
  const request = requests.fetchBankDetails({ bankNumber: fields.BankBSB, ...newcomer });
  await dispatch(
    fillIn(async () => {
      const reply = await dispatch(ask(request));
      // `fields` is the copy from before the request. If the number was changed meanwhile, the
      // answer belongs to the old one, and neither its bank nor its error may reach the form.
      const isStillTyped = getState().authorizationReducer.fields.BankBSB === fields.BankBSB;
      if (!reply || !isStillTyped) {
        return;
      }
      if (reply.success && reply.bank) {
        const { name, state, maskedNumber } = reply.bank;
        dispatch({
          type: actionTypes.SET_BANK_DETAILS,
          bankName: name,
          bankState: state,
          bsb: maskedNumber || fields.BankBSB,
        });
      } else {
        // A refusal is told twice with the same text: in the alert, and at the BSB field through
        // `onChange`.
        const text = reply.message || screenTexts.Onboarding.msg_InvalidBSB;
        dispatch(setErrorSettings(text));
        dispatch(onChange(fields.BankBSB, 'BankBSB', true, [], text));
      }
    }),
  );
};

/**
 * Two counters, so that typing a new search doesn't outdate the look-up of a fund already picked.
 */
const fundSearches = createLatest();
/**
 * Shared by the look-ups by ABN and by USI, since both fill in the same fund: whichever was asked
 * last wins, whatever the order of the answers.
 */
const fundLookUps = createLatest();

export const searchSuperannuationFunds =
  (text: string): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { fields, onboardingCode } = getState().authorizationReducer;
    // Results without an ABN or a name are left out, as `getSuperannuationFund` needs both. The
    // last argument ties this call to the newest search.
    return dispatch(
      perform(
        SEARCH_SUPERANNUATION_FUNDS,
        ask(requests.searchSuperannuationFunds(fields.Email, onboardingCode, text)),
        (reply) => ({
          funds: asList(reply?.matchingFundName).filter(({ ABN, FundName }) => ABN && FundName),
        }),
        fundSearches.ask(),
      ),
    );
  };

export const resetSuperannuationFunds = () => ({ type: actionTypes.RESET_SUPERANNUATION_FUNDS });

/** Fills in the fund that was picked from the search results. */
export const getSuperannuationFund = (abn: string | number, name: string): AppThunk<Promise<void>> =>
  fillIn(async (dispatch, getState) => {
    const isNewest = fundLookUps.ask();
    // Number and name are shown before the request goes out, and they stay if no details come
    // back.
    dispatch({
      type: actionTypes.SET_SUPERANNUATION_FUND_INITIAL_DATA,
      data: { ABN: String(abn), Name: name },
    });
    const { fields, onboardingCode } = getState().authorizationReducer;
    const reply = await dispatch(ask(requests.getSuperannuationFund(fields.Email, onboardingCode, abn)));
    if (isNewest() && reply?.superannuationFund) {
      dispatch({ type: actionTypes.SET_SUPERANNUATION_FUND, fund: reply.superannuationFund });
    }
  });

/** Fills in the fund whose USI was typed. */
export const getFundByUSI = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { fields, onboardingCode } = getState().authorizationReducer;
  const usi = fields.OtherInfo?.AU_Super_Choice?.Fund?.USI;
  // Left before the counter is asked, so an empty USI doesn't outdate a look-up that is still
  // running.
  if (!usi) {
    return;
  }
  const isNewest = fundLookUps.ask();
  await dispatch(
    fillIn(async () => {
      // Without an answer nobody knows that the USI is wrong, so it holds nobody up.
      const reply = await dispatch(ask(requests.getFundByUSI(fields.Email, onboardingCode, usi)));
      if (!isNewest()) {
        return;
      }
      dispatch(
        reply?.success && reply.superannuationFund
          ? { type: SET_FUND_BY_USI.SUCCESS, fund: reply.superannuationFund }
          : { type: SET_FUND_BY_USI.FAILURE },
      );
    }),
  );
};

export const resetUSIAutofillSuccessful = () => ({ type: actionTypes.RESET_USI_AUTOFILL_SUCCESSFUL });

/** Another kind of fund begins blank; a look-up for the one before no longer counts. */
export const resetSuperannuationFund = () => {
  // Takes effect when the action is created, not when it reaches the store, so call this only to
  // dispatch its result at once.
  fundLookUps.cancel();
  return { type: actionTypes.RESET_SUPERANNUATION_FUND };
};
