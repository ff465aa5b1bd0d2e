export interface ToastOptions {
  /** Milliseconds; see `toast.durations`. */
  duration: number;
  position: ToastPosition;
  backgroundColor: string;
  textColor: string;
  shadow: boolean;
  animation: boolean;
  hideOnPress: boolean;
  delay: number;
}

export type ToastPosition = 'top' | 'center' | 'bottom';

export interface ShownToast extends ToastOptions {
  id: number;
  text: string;
}

export interface ToastHandle {
  hide(): void;
}

export interface Toast {
  readonly durations: { readonly SHORT: number; readonly LONG: number };
  readonly positions: {
    readonly TOP: ToastPosition;
    readonly CENTER: ToastPosition;
    readonly BOTTOM: ToastPosition;
  };
  show(text: string, options: ToastOptions): ToastHandle;
  /** Hides the toast with this id, if it is still the one shown. */
  hide(id: number): void;
  /** For the one host that draws toasts over the app: called with the toast to show, or null when it goes. */
  subscribe(listener: (toast: ShownToast | null) => void): () => void;
}
