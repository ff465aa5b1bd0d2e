type Listener = () => void;

const listeners = new Map<string, Listener[]>();

/** App-wide events without data. `emit` calls the listeners before it returns, in order of registration. */
export const eventEmitter = {
  on(name: string, listener: Listener): void {
    listeners.set(name, [...(listeners.get(name) ?? []), listener]);
  },
  off(name: string, listener: Listener): void {
    const held = listeners.get(name) ?? [];
    const index = held.indexOf(listener);
    if (index >= 0) {
      listeners.set(name, [...held.slice(0, index), ...held.slice(index + 1)]);
    }
  },
  emit(name: string): void {
    listeners.get(name)?.forEach((listener) => listener());
  },
};
