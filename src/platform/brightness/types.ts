/** Makes the screen as bright as it gets, until what it returns is called: `useEffect(brighten, [])`. */
export type Brighten = () => () => void;
