import { setTimeout as wait } from 'node:timers/promises';

/** Props of a native view. React passes `true` in place of an event listener. */
type Props = {
  text?: string;
  accessibilityLabel?: string;
  'aria-label'?: string;
  accessibilityState?: { disabled?: boolean };
  pointerEvents?: string;
  onClick?: boolean;
  onLayout?: boolean;
};
type NativeView = { tag: number; name: string; props: Props; instance: object; children: NativeView[] };
type EventHandler = (instance: object, event: string, payload: object) => void;

const frame = { x: 0, y: 0, width: 400, height: 100 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

const isEnabledButton = ({ props }: NativeView) =>
  props.onClick === true && props.accessibilityState?.disabled !== true;

/** Records the native views that React creates, and lets tests use them like a customer. */
export function createSimulatedScreen(log: readonly string[]) {
  const parents = new Map<number, NativeView | undefined>();
  let rendered: NativeView[] = [];
  let changedAt = 0;
  let dispatch: EventHandler;

  const sendEvent = (view: NativeView, event: string, payload?: object) =>
    void setTimeout(() => dispatch(view.instance, event, { target: view.tag, ...payload }));

  /** Records the parents of a view and its descendants, and sends layout events to new views. */
  function layOut(view: NativeView, parent?: NativeView) {
    if (!parents.has(view.tag)) {
      if (view.props.onLayout) sendEvent(view, 'topLayout', { layout: frame });
      if (view.name === 'RNCSafeAreaProvider') sendEvent(view, 'topInsetsChange', { insets, frame });
    }
    parents.set(view.tag, parent);
    for (const child of view.children) layOut(child, view);
  }

  /** React replaces a changed view by a copy with the same tag. */
  const copy = (view: NativeView, children: NativeView[], props?: Props): NativeView => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });

  /** The native UI manager that React calls. */
  const manager = {
    createNode: (tag: number, name: string, _root: number, props: Props | null, instance: object): NativeView => {
      return { tag, name, instance, props: props ?? {}, children: [] };
    },
    cloneNodeWithNewChildren: (view: NativeView) => copy(view, []),
    cloneNodeWithNewProps: (view: NativeView, props: Props) => copy(view, view.children, props),
    cloneNodeWithNewChildrenAndProps: (view: NativeView, props: Props) => copy(view, [], props),
    appendChild: (view: NativeView, child: NativeView) => void view.children.push(child),
    createChildSet: (): NativeView[] => [],
    appendChildToSet: (views: NativeView[], child: NativeView) => void views.push(child),
    completeRoot(_root: number, views: NativeView[]) {
      rendered = views;
      changedAt = Date.now();
      for (const view of views) layOut(view);
    },
    registerEventHandler: (handler: EventHandler) => void (dispatch = handler),
  };

  const textOf = ({ name, props, children }: NativeView): string =>
    name === 'RCTRawText' ? String(props.text) : children.map(textOf).join(name === 'RCTText' ? '' : ' ');
  const nameOf = (view: NativeView) =>
    String(view.props.accessibilityLabel ?? view.props['aria-label'] ?? textOf(view));

  /**
   * Returns a view and its descendants, the topmost last. Skips views with `pointerEvents="none"` and their
   * descendants.
   */
  const touchableIn = (view: NativeView): NativeView[] =>
    view.props.pointerEvents === 'none' ? [] : [view, ...view.children.flatMap(touchableIn)];

  /** Waits up to 10 s for a view with this label or text, and returns the topmost one. */
  async function find(name: string | RegExp, isWanted: (view: NativeView) => boolean): Promise<NativeView> {
    const isNamed = (text: string) => (typeof name === 'string' ? text === name : name.test(text));
    for (let tries = 0; tries < 200; tries += 1) {
      const view = rendered.flatMap(touchableIn).findLast((some) => isWanted(some) && isNamed(nameOf(some)));
      if (view) return view;
      await wait(50);
    }
    const shown = rendered.map(textOf).join(' ').replace(/\s+/g, ' ');
    throw new Error(`No view is named ${name}. The screen shows: ${shown}\nLog: ${log.join('\n').slice(-2000)}`);
  }

  /** Returns the milliseconds since the last change on the screen. */
  const timeSinceChange = () => Date.now() - changedAt;

  async function press(name: string | RegExp) {
    await find(name, isEnabledButton);
    // The app ignores taps on controls that have just appeared.
    while (timeSinceChange() < 500) await wait(50);
    const view = await find(name, isEnabledButton);
    // Simulates a different position for each view.
    const touch = { identifier: 0, target: view.tag, pageX: 0, pageY: view.tag * 100, timestamp: performance.now() };
    sendEvent(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    sendEvent(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
  }

  async function switchOff(name: string) {
    const view = await find(name, (some) => some.name.endsWith('Switch'));
    sendEvent(view, 'topChange', { value: false });
  }

  async function type(name: string, text: string) {
    const view = await find(name, (some) => some.name.includes('TextInput'));
    sendEvent(view, 'topFocus');
    sendEvent(view, 'topChange', { text, eventCount: 1 });
    sendEvent(view, 'topBlur');
  }

  return {
    manager,
    timeSinceChange,
    /** Returns React's instance of the parent view. */
    parentOf: ({ tag }: NativeView) => parents.get(tag)?.instance ?? null,
    press,
    switchOff,
    type,
    see: (text: string) => find(text, ({ name }) => name === 'RCTText'),
  };
}
