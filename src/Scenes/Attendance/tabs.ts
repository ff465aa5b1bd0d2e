/** The tabs of the attendance page; also what the service is asked for, and the position of the lists of a day. */
export const TABS = { ALL: 0, NO_START: 1, NON_ROSTERED: 2 } as const;
