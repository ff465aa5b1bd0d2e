import type { Files } from './files.types';
import { isFileReply } from './isFileReply';

/** Names of downloaded files by their address in this page. */
const names = new Map<string, string>();

/** Shown in a tab of the browser. Anything else could run scripts as a page of this app, so it is saved instead. */
const SHOWN = /^(application\/pdf|image\/(png|jpe?g|gif|webp)|text\/plain)$/i;

export const files: Files = {
  async download(url, { method, headers, body, timeoutMs, name }) {
    const response = await fetch(url, {
      method: method.toUpperCase(),
      headers,
      body,
      credentials: 'omit',
      cache: 'no-store',
      signal: AbortSignal.timeout(timeoutMs),
    });
    const { status } = response;
    if (!isFileReply(response, name)) return { status, errorBody: await response.text() };
    const content = await response.blob();
    if (content.size === 0) return { status };
    const path = URL.createObjectURL(content);
    names.set(path, name);
    return { status, path };
  },
  async open(path, mime) {
    const content = await (await fetch(path)).blob();
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([content], { type: mime }));
    // After a slow download the browser has forgotten the press, and would block a new tab without a word.
    const mayOpenTab = navigator.userActivation?.isActive ?? true;
    if (SHOWN.test(mime) && mayOpenTab) {
      link.target = '_blank';
    } else {
      link.download = names.get(path) ?? 'file';
    }
    link.click();
  },
  async appendToForm(form, field, { uri, name, type }) {
    const content = await (await fetch(uri)).blob();
    form.append(field, new Blob([content], { type }), encodeURI(name));
  },
};
