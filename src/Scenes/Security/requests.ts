import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';

interface Reply {
  success?: boolean;
}

/** Has a code sent by SMS, which then links the number to the account or takes the linked one away. */
export const updateNumberLink = (mobileNumber: string | null, link: boolean): RequestAction<Reply> => ({
  type: actionTypes.TWO_FACTOR_AUTH.UPDATE_NUMBER_LINK.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/updatemobilenumberlink',
  body: { mobileNumber, link },
});

export const confirmMobileNumber = (validationCode: string, link: boolean): RequestAction<Reply> => ({
  type: actionTypes.TWO_FACTOR_AUTH.CONFIRM_MOBILE_NUMBER.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/user/confirmmobilenumber',
  body: { validationCode, link },
});
