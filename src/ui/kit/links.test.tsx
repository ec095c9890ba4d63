import { fireEvent, render, screen } from '@testing-library/react-native';
import { LinkLegalBySeparator } from './LinkLegalBySeparator';
import { TextReplacedBySeparator } from './TextReplacedBySeparator';

const pressed = jest.fn();

it.each([
  ['I accept.', 'I accept.', []],
  ['I accept the #@terms@#.', 'I accept the terms.', ['terms']],
  ['#@Terms@# and #@cookies@# and #@more@#', 'Terms and cookies and #@more@#', ['Terms', 'cookies']],
  ['I accept the #@terms', 'I accept the #@terms', []],
  ['All@# of the #@terms@#', 'All@# of the terms', ['terms']],
])('%p is shown as %p with the links %p', (legalText, shown, links) => {
  render(
    <LinkLegalBySeparator
      legalText={legalText}
      onPressLink={() => pressed('first')}
      onPressSecondLink={() => pressed('second')}
      separatorEnd="@#"
      separatorStart="#@"
    />,
  );
  screen.getByText(shown);
  const shownLinks = screen.queryAllByRole('link');
  expect(shownLinks.map(({ props }) => props.children)).toEqual(links);
  shownLinks.forEach((link) => fireEvent.press(link));
  expect(pressed.mock.calls.flat()).toEqual(['first', 'second'].slice(0, links.length));
  pressed.mockClear();
});

it('replaces marked passages with values', () => {
  render(
    <TextReplacedBySeparator
      customValuesToReplace={{ HOME: '100' }}
      replaceMethod={(passage, { HOME }) => passage.replace('HOME', HOME)}
      text={'With #@HOME points@# delivery\nis #@free@#.'}
    />,
  );
  screen.getByText('With 100 points delivery\nis free.');
});
