export interface RosterState {
  /** The day whose offers or bids are listed; null shows the list of days. */
  selectedRosterDate: string | null;
}

export const initialRoster = (): RosterState => ({ selectedRosterDate: null });
