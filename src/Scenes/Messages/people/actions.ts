/*
 * Asks for the recipients and passes the loaded list on as the payload; without arguments the
 * search key is empty and nobody is excluded.
 */
import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import type { MessageRecipient } from '@/core/state/messages';

import { getRecipients } from '../requests';

export const fetchRecipients = (searchKey = '', excluded: string[] = []) =>
  perform(
    actionTypes.FETCH_RECIPIENTS,
    loadList(getRecipients(searchKey, excluded)),
    (payload: MessageRecipient[]) => ({ payload }),
  );
