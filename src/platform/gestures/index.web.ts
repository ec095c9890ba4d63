// A browser has its gestures built in.
export default undefined;
