import { postToApp } from '@/platform/HtmlFrame';

/** What the document tells the app. */
export const NoticeMessage = { height: 0, link: 1 } as const;

const HEAD = `<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
html, body { margin: 0; padding: 0; }
img { max-width: 100% !important; height: auto !important; }
</style>`;

/** Links open outside the app, so no click may lead the document itself anywhere. */
const SCRIPT = `<script>
(function () {
  function tell(type, payload) {
    var message = JSON.stringify({ type: type, payload: payload });
    ${postToApp}
  }
  window.addEventListener('load', function () {
    // A document that nobody sees yet has no size; it is measured once it gets one.
    var watcher = new ResizeObserver(function () {
      watcher.disconnect();
      // Margins at the ends of the body count only for the element around it.
      var height = Math.max(document.body.scrollHeight, document.documentElement.offsetHeight);
      tell(${NoticeMessage.height}, height);
    });
    watcher.observe(document.documentElement);
  });
  document.addEventListener('click', function (event) {
    event.preventDefault();
    var link = event.target.closest && event.target.closest('a');
    if (link) tell(${NoticeMessage.link}, link.href);
  }, true);
})();
</script>`;

const insertBeforeEnd = (html: string, tag: string, addition: string): string =>
  html.replace(new RegExp(`</\\s*${tag}\\s*>`, 'i'), (end) => addition + end);

/** A notice as a document that fits its place. Content that is no whole document gets one around it. */
export function toNoticeDocument(content: string): string {
  const html = /<\/\s*body\s*>/i.test(content)
    ? content
    : `<!DOCTYPE html><html><head></head><body style="font: 16px/1.4 sans-serif">${content}</body></html>`;
  return insertBeforeEnd(insertBeforeEnd(html, 'head', HEAD), 'body', SCRIPT);
}
