/*
 * Builds a modal dialog by hand and resolves once it has closed. A button hands its position to
 * `dialog.close` as text, the dialog keeps that as its return value, and the 'close' listener
 * turns it back into a number.
 */
import type { ShowAlert } from './alert.types';

const font = (face: 'Regular' | 'Bold') => `Lato-${face},system-ui,sans-serif`;

/** The browser's own dialog element: it holds the focus, and Escape dismisses it. */
export const showAlert: ShowAlert = (title, message, buttons, { isChoiceRequired = false } = {}) =>
  new Promise((resolve) => {
    const dialog = document.createElement('dialog');
    dialog.setAttribute('role', 'alertdialog');
    dialog.setAttribute('aria-label', title);
    dialog.style.cssText = `box-sizing:border-box;width:320px;max-width:calc(100vw - 48px);border:0;border-radius:14px;padding:20px;font:16px/1.4 ${font('Regular')}`;

    const heading = document.createElement('h2');
    // Set as text, so markup in a title, message or label is shown and not interpreted.
    heading.textContent = title;
    heading.style.cssText = `margin:0 0 8px;font:18px/1.4 ${font('Bold')}`;
    const text = document.createElement('p');
    text.textContent = message;
    // With `pre-line` the line breaks in the message stay visible.
    text.style.cssText = 'margin:0 0 16px;white-space:pre-line';
    const bar = document.createElement('div');
    bar.style.cssText = 'display:flex;flex-wrap:wrap;justify-content:flex-end;gap:8px';

    buttons.forEach((button, index) => {
      const element = document.createElement('button');
      element.type = 'button';
      element.textContent = button.text;
      element.style.cssText = `min-width:64px;min-height:44px;border:0;background:none;cursor:pointer;font:16px/1.4 ${font(
        button.isCancel ? 'Regular' : 'Bold',
      )}`;
      element.onclick = () => dialog.close(String(index));
      bar.append(element);
    });

    dialog.append(heading, text, bar);
    dialog.addEventListener('close', () => {
      dialog.remove();
      // Escape leaves the return value empty. That needs its own test, because `Number('')` is 0
      // and would pass for the first button, whose value is '0'.
      resolve(dialog.returnValue === '' ? -1 : Number(dialog.returnValue));
    });
    if (isChoiceRequired) {
      dialog.setAttribute('closedby', 'none');
      // Stops Escape in browsers that don't know `closedby`.
      dialog.addEventListener('cancel', (event) => event.preventDefault());
    }
    document.body.append(dialog);
    dialog.showModal();
  });
