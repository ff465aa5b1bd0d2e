/** Browser files only: the title of the window and its tab. */

const app = document.title;
let page = '';
let badge = 0;

const show = () => {
  document.title = `${badge > 0 ? `(${badge}) ` : ''}${page && page !== app ? `${page} – ${app}` : app}`;
};

export const windowTitle = {
  /** Takes the name of the page that shows, and gives what to call it: one without a name goes by the app's. */
  setPage(name: string): string {
    page = name;
    show();
    return name || app;
  },
  /** A tab has its title in place of an icon with a badge. */
  setBadge(count: number): void {
    badge = count;
    show();
  },
};
