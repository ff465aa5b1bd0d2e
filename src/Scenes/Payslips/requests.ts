/*
 * Describes the two payslip calls as plain action objects; nothing is sent until a thunk passes
 * them to loadList or loadFile.
 */
import { actionTypes } from '@/core/actionTypes';
import type { DownloadAction, RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import type { Payslip } from '@/core/state/payslips';

interface ListRange {
  /** Local moments, as the service takes them. */
  startDate: string;
  endDate: string;
  take: number;
  /**
   * Counts payslips, not pages: with take 20, a skip of 20 gives the second page.
   */
  skip: number;
}

export const getPayslips = ({ startDate, endDate, take, skip }: ListRange): RequestAction<Payslip[]> => ({
  type: actionTypes.PAYSLIPS.GET_PAYSLIPS.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Payslips?startDate=${startDate}&endDate=${endDate}&take=${take}&skip=${skip}`,
});

/**
 * The file name is the same for each guid.
 */
export const getCertainPayslip = (guid: string): DownloadAction => ({
  type: actionTypes.PAYSLIPS.GET_PAYSLIP.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Payslips/${guid}`,
  isMultipart: true,
  isBLOB: true,
  isTemporary: true,
  fileName: 'temp.pdf',
});
