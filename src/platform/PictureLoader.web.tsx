/*
 * Fetches a picture with its headers, turns the answer into a data URL and decodes it to learn its
 * size. The result goes to the latest `onLoad`, any failure on the way to `onError`, and the
 * component draws nothing.
 */
import { useEffect, useRef } from 'react';

import type { PictureLoaderProps } from './PictureLoader.types';

const toDataUrl = (data: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(data);
  });

/** A browser's own pictures are requested without headers, so this one is fetched. */
export function PictureLoader(props: PictureLoaderProps) {
  // Lets the load use the newest callbacks and headers without depending on them: new callbacks or
  // headers alone start no second request, only a new `uri` does.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const { uri = '' } = props.source;

  useEffect(() => {
    const controller = new AbortController();
    const load = async () => {
      const { headers } = latest.current.source;
      const response = await fetch(uri, { headers, signal: controller.signal, credentials: 'omit' });
      if (!response.ok) throw new Error(`The picture was answered with ${response.status}.`);
      const picture = new Image();
      picture.src = await toDataUrl(await response.blob());
      await picture.decode();
      return picture;
    };
    load().then(
      ({ src, naturalWidth, naturalHeight }) => {
        // An abort also makes the fetch reject, so both outcomes check the signal; otherwise an
        // unmounted or replaced load would still report.
        if (!controller.signal.aborted) {
          latest.current.onLoad({ source: { uri: src }, width: naturalWidth, height: naturalHeight });
        }
      },
      () => {
        if (!controller.signal.aborted) latest.current.onError();
      },
    );
    return () => controller.abort();
  }, [uri]);

  return null;
}
