import type { ActionType } from '@/core/actionTypes';
import { loadFile } from '@/core/api/answer';
import type { Outcomes } from '@/core/api/perform';
import { HttpMethod, Server } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { viewFile } from '@/core/files';
import type { AppThunk } from '@/core/store';

interface CallTypes extends Outcomes {
  REQUEST: Extract<ActionType, `${string}.REQUEST`>;
}

/**
 * Downloads a stored file from below `folder` and shows it. Never rejects: by the `types` the slice tells in the
 * entry with `guidKey` how far it is.
 */
export const openAttachment =
  (types: CallTypes, folder: string) =>
  (guidKey: string, fileKey: string, fileName: string, mime: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      const uri = await dispatch(
        loadFile({
          type: types.REQUEST,
          method: HttpMethod.get,
          server: Server.kw,
          path: `${folder}/${fileKey}`,
          isMultipart: true,
          isBLOB: true,
          fileName,
          reducerData: { guidKey },
        }),
      );
      dispatch({ type: types.SUCCESS, uri, guidKey });
      await dispatch(viewFile({ pathToFile: uri, mime }));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: types.FAILURE, guidKey });
    }
  };
