/*
 * Lists the pay periods page by page and opens the payslip of the one pressed as a PDF. The list
 * and its loading flags live in the store: a visit fills them through refreshPayslips and
 * clearPayslips follows at its end. Locally the page keeps only which row is being opened.
 */
import { useCallback, useState } from 'react';

import { ListPage } from '@/components/ListPage';
import { NoResultsText } from '@/components/NoResultsText';
import { DateTimeHelper } from '@/core/dates';
import { viewFile } from '@/core/files';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import type { Payslip } from '@/core/state/payslips';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import * as actions from './actions';
import { PayslipRow } from './components/PayslipRow';
import { getListState } from './selectors';

/** The pay periods of the last years; each opens its payslip. */
export function PayslipsPage({ route, navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { Payslips } = useScreenTexts();
  const state = useAppSelector(getListState);
  const list = useAppSelector(({ payslipsReducer }) => payslipsReducer);
  // The store says that a payslip is being fetched but not which one. This key puts the spinner on
  // one row, while all rows are disabled.
  const [opening, setOpening] = useState<string | null>(null);

  const refresh = () => dispatch(actions.refreshPayslips());
  useVisit(() => {
    void refresh();
    return () => void dispatch(actions.clearPayslips());
  });

  // As far as the person has come down the list.
  useToday(() => void dispatch(actions.refreshPayslips(list.payslips.length)));

  // Passes the number already held as the position to go on from: with 20 in the list, the action
  // gets 20.
  const loadMore = () => dispatch(actions.getPayslips(list.payslips.length));

  // Kept the same between renders, so the rows do not get a new onPress each time.
  const open = useCallback(
    async (guidKey: string) => {
      setOpening(guidKey);
      const pathToFile = await dispatch(actions.getCertainPayslip(guidKey));
      setOpening(null);
      // No path means there is nothing to show. Somebody who has left during the download does not
      // get a document opened over another page.
      if (pathToFile && navigator.isPresented(route)) {
        await dispatch(viewFile({ pathToFile, mime: 'application/pdf' }));
      }
    },
    [dispatch, navigator, route],
  );

  // The refresh indicator is limited to the ready state, so other states do not show it as well.
  // Once everything is loaded there is no onNextPage, which ends the paging.
  return (
    <ListPage<Payslip>
      testID="payslips"
      state={state}
      items={list.payslips}
      keyExtractor={getKey}
      renderRow={({ PayslipGuidKey, DTPStart, DTPEnd }) => (
        <PayslipRow
          startDate={formatDay(DTPStart)}
          endDate={formatDay(DTPEnd)}
          guidKey={PayslipGuidKey}
          isDisabled={list.gettingCertainPayslip}
          isLoading={list.gettingCertainPayslip && opening === PayslipGuidKey}
          onPress={open}
        />
      )}
      empty={<NoResultsText text={Payslips.msg_NoPayslips} />}
      onRefresh={refresh}
      isRefreshing={list.isRefreshing && state === 'ready'}
      onNextPage={list.isAllPayslipsLoaded ? undefined : loadMore}
      isLoadingNextPage={list.isLoading}
      hasNextPageFailed={list.hasFailed}
      withoutSeparators
      skeletonRowHeight={56}
    />
  );
}

/**
 * Falls back to the position for an empty key too, as several rows with the same empty key would
 * clash in the list.
 */
const getKey = ({ PayslipGuidKey }: Payslip, index: number) => PayslipGuidKey || String(index);

/** A pay period begins and ends with days, whatever zone the service writes behind them. */
const formatDay = (date: string | null) => DateTimeHelper.formatDay(date?.slice(0, 10), 'D MMMM YYYY');
