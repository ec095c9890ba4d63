import { setTimeout as wait } from 'node:timers/promises';

/** Of an event's listener, React only says that there is one. */
type Props = {
  text?: string;
  accessibilityLabel?: string;
  'aria-label'?: string;
  accessibilityState?: { disabled?: boolean };
  pointerEvents?: string;
  onClick?: boolean;
  onLayout?: boolean;
};
type View = { tag: number; name: string; props: Props; instance: object; children: View[] };
type Dispatch = (instance: object, event: string, payload: object) => void;

const frame = { x: 0, y: 0, width: 400, height: 100 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

const isButton = ({ props }: View) => props.onClick === true && props.accessibilityState?.disabled !== true;

/** The views that React draws on a phone, and who looks at them and touches them. */
export function createViews(log: readonly string[]) {
  const parents = new Map<number, View | undefined>();
  let drawn: View[] = [];
  let changed = 0;
  let dispatch: Dispatch;

  const tell = (view: View, event: string, payload?: object) =>
    void setTimeout(() => dispatch(view.instance, event, { target: view.tag, ...payload }));

  /** One that is new hears where it stands. */
  function place(view: View, parent?: View) {
    if (!parents.has(view.tag)) {
      if (view.props.onLayout) tell(view, 'topLayout', { layout: frame });
      if (view.name === 'RNCSafeAreaProvider') tell(view, 'topInsetsChange', { insets, frame });
    }
    parents.set(view.tag, parent);
    for (const child of view.children) place(child, view);
  }

  /** A view that changes is a new one with the same tag. */
  const copy = (view: View, children: View[], props?: Props): View => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });

  /** What React draws with. */
  const manager = {
    createNode: (tag: number, name: string, _root: number, props: Props | null, instance: object): View => {
      return { tag, name, instance, props: props ?? {}, children: [] };
    },
    cloneNodeWithNewChildren: (view: View) => copy(view, []),
    cloneNodeWithNewProps: (view: View, props: Props) => copy(view, view.children, props),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => copy(view, [], props),
    appendChild: (view: View, child: View) => void view.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], child: View) => void views.push(child),
    completeRoot(_root: number, views: View[]) {
      drawn = views;
      changed = Date.now();
      for (const view of views) place(view);
    },
    registerEventHandler: (handler: Dispatch) => void (dispatch = handler),
  };

  const textOf = ({ name, props, children }: View): string =>
    name === 'RCTRawText' ? String(props.text) : children.map(textOf).join(name === 'RCTText' ? '' : ' ');
  const nameOf = (view: View) => String(view.props.accessibilityLabel ?? view.props['aria-label'] ?? textOf(view));

  /** All that a finger can reach, from the bottom to the top. */
  const within = (view: View): View[] =>
    view.props.pointerEvents === 'none' ? [] : [view, ...view.children.flatMap(within)];

  /** What has this name, is of this kind, and lies on top, as soon as it is there. */
  async function find(name: string | RegExp, isWanted: (view: View) => boolean): Promise<View> {
    const isNamed = (text: string) => (typeof name === 'string' ? text === name : name.test(text));
    for (let tries = 0; tries < 200; tries += 1) {
      const view = drawn.flatMap(within).findLast((some) => isWanted(some) && isNamed(nameOf(some)));
      if (view) return view;
      await wait(50);
    }
    const shown = drawn.map(textOf).join(' ').replace(/\s+/g, ' ');
    throw new Error(`There is no ${name}. The phone shows: ${shown}\nIt has logged: ${log.join('\n').slice(-2000)}`);
  }

  /** How long the same has been in sight. */
  const restsFor = () => Date.now() - changed;

  async function press(name: string | RegExp) {
    await find(name, isButton);
    // Nobody presses what they haven't seen.
    while (restsFor() < 500) await wait(50);
    const view = await find(name, isButton);
    // No two views stand in the same place.
    const finger = { identifier: 0, target: view.tag, pageX: 0, pageY: view.tag * 100, timestamp: performance.now() };
    tell(view, 'topTouchStart', { ...finger, touches: [finger], changedTouches: [finger] });
    tell(view, 'topTouchEnd', { ...finger, touches: [], changedTouches: [finger] });
  }

  async function switchOff(name: string) {
    const view = await find(name, (some) => some.name.endsWith('Switch'));
    tell(view, 'topChange', { value: false });
  }

  async function type(name: string, text: string) {
    const view = await find(name, (some) => some.name.includes('TextInput'));
    tell(view, 'topFocus');
    tell(view, 'topChange', { text, eventCount: 1 });
    tell(view, 'topBlur');
  }

  return {
    manager,
    restsFor,
    /** The one around another, as React knows it. */
    parentOf: ({ tag }: View) => parents.get(tag)?.instance ?? null,
    press,
    switchOff,
    type,
    see: (text: string) => find(text, ({ name }) => name === 'RCTText'),
  };
}
