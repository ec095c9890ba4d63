/** Counts questions about the same thing: an answer is news unless a later question has been answered already. */
export function questions() {
  let asked = 0;
  let answered = 0;
  return () => {
    asked += 1;
    const question = asked;
    return (): boolean => {
      const isNews = question > answered;
      if (isNews) answered = question;
      return isNews;
    };
  };
}
