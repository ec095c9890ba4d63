import { RatingReducer, ratingDataSuccess, setStateRatingArray } from './rating.state';

const { reducer, initial } = RatingReducer;

test('sorts the questions, and stores an answer for its own question only', () => {
  const questions = [{ sort_order: 3 }, { sort_order: 1 }, { sort_order: '2' }];
  const asked = reducer(initial, ratingDataSuccess({ questions }));
  expect(asked.dataRating.map(({ sort_order }) => sort_order)).toEqual([1, '2', 3]);

  const answered = [
    setStateRatingArray({ prop: 'comments', value: 'Friendly', page: 1 }),
    setStateRatingArray({ prop: 'checkBoxRate', value: '5', page: 2 }),
    setStateRatingArray({ prop: 'checkBoxRate', value: '4', page: 3 }),
  ].reduce(reducer, asked);
  expect(answered).toMatchObject({ comments: ['', 'Friendly', ''], checkBoxRate: ['', '', '5'] });
});
