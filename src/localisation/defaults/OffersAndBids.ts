/**
 * English texts for shifts that are offered or bid on. The longer ones tell what follows from a
 * step: a bid or a request still waits for its outcome, a roster offer is assigned already, and a
 * declined offer leaves the list.
 */
export const OffersAndBids = {
  str_Shift: 'Shift',
  btn_Bid: 'Bid',
  str_AcceptOffer:
    "You have bid on this shift. If your bid is successful, you'll be notified and the shift will appear in your calendar",
  str_AcceptRosterOffer: 'You have been assigned to this shift.',
  str_AcceptShiftOffer:
    'Almost there. If approved, this shift will appear in your calendar. Please check your calendar.',
  str_DeclineOffer: 'You have successfully declined the offer, and it will be removed from your list',
  tab_Bids: 'Bids',
  ttl_Bids: 'Bids',
  str_Shifts: 'Shifts',
  btn_Withdraw: 'Withdraw',
  ttl_Offers: 'Offers',
  str_PlaceBid:
    'You have successfully requested this shift. If it is assigned to you, it will appear under the tab Offers',
  str_WithdrawShift: 'You have successfully withdrawn from this shift',
  tab_Offers: 'Offers',
};
