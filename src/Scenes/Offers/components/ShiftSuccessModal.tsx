/*
 * Shows a confirmation when taking or letting go of a shift has succeeded. A table of type
 * `Successes` says which store flag marks each success and which text goes with it, so offers and
 * bids share one component. `useSuccess` watches both flags and opens the modal on a rise, and
 * closing it may lead on to the request for a rating.
 */
import { useState } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { NpsTrigger, OfferType } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import type { RootState } from '@/core/state';
import { useScreenTexts } from '@/localisation/l';

import { useSuccess, type Place } from '../shown';

type Texts = ReturnType<typeof useScreenTexts>['OffersAndBids'];

interface Success {
  /**
   * Returns just the present state of the flag; `useSuccess` finds the moment at which it goes
   * from false to true.
   */
  hasRisen: (state: RootState) => boolean;
  getText: (texts: Texts, state: RootState) => string;
}

/** What a person can do with a shift: take it, or let it go. Only who takes one is asked how they like the app. */
interface Successes {
  taken: Success;
  left: Success;
  survey: NpsTrigger;
}

export const offerSuccesses: Successes = {
  taken: {
    hasRisen: ({ offersReducer }) => offersReducer.isOfferAcceptLoaded,
    // `lastOfferType` is stored when the acceptance is requested, so it is already there once the
    // success comes in.
    getText: (texts, { offersReducer }) =>
      offersReducer.lastOfferType === OfferType.roster
        ? texts.str_AcceptRosterOffer
        : texts.str_AcceptShiftOffer,
  },
  left: {
    hasRisen: ({ offersReducer }) => offersReducer.isOfferDeclineLoaded,
    getText: (texts) => texts.str_DeclineOffer,
  },
  survey: NpsTrigger.acceptOffer,
};

export const bidSuccesses: Successes = {
  taken: {
    hasRisen: ({ bidsReducer }) => bidsReducer.isBidPlacementLoaded,
    getText: (texts) => texts.str_PlaceBid,
  },
  left: {
    hasRisen: ({ bidsReducer }) => bidsReducer.isBidWithdrawalLoaded,
    getText: (texts) => texts.str_WithdrawShift,
  },
  survey: NpsTrigger.bidSuccess,
};

interface ShiftSuccessModalProps extends Place {
  successes: Successes;
  onSuccess?: () => void;
  onClose?: () => void;
}

/** Tells of each success of the page that it stands on. */
export function ShiftSuccessModal({ successes, onSuccess, onClose, ...place }: ShiftSuccessModalProps) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { Common, OffersAndBids } = useScreenTexts();
  const [shown, setShown] = useState<'taken' | 'left' | null>(null);
  // Null while nothing is shown; the modal gets undefined instead.
  const text = useAppSelector((state) => shown && successes[shown].getText(OffersAndBids, state));

  // Called while drawing to make the callback; the inner function runs on the success itself.
  const show = (success: 'taken' | 'left') => () => {
    setShown(success);
    onSuccess?.();
  };
  useSuccess(place, successes.taken.hasRisen, show('taken'));
  useSuccess(place, successes.left.hasRisen, show('left'));

  // `shown` still holds the value of this drawing after `setShown(null)`, so the last line can
  // tell a taken shift from one that was let go. The OK button and the modal's own request to
  // close both come through here.
  const close = () => {
    setShown(null);
    onClose?.();
    if (shown === 'taken') dispatch(askForRating(successes.survey));
  };

  return (
    <AlertModal
      visible={shown !== null}
      nameIcon={Icon.ion.iosCheckmarkCircleOutline}
      iconColor={colors.GREEN}
      textInModal={text ?? undefined}
      buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: close }]}
      onRequestClose={close}
    />
  );
}
