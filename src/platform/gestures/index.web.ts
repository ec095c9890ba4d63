// Browsers have built-in gestures.
export default undefined;
