/*
 * Renders the two text field components with React Native Testing Library and checks what a
 * customer or screen reader would get from them. A first group runs the same tests on both
 * components; later tests cover passwords, the return key and the focus after a submit. Errors
 * reach the fields as one array for the whole form, and a new array stands for a new submit, so
 * the tests copy or reuse arrays on purpose.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { TextInputInstance } from 'react-native';
import type { FormError } from './formError';
import { TextInputLayoutItem } from './TextInputLayoutItem';
import { TextInputSimple } from './TextInputSimple';
import { useFocusNextField } from './useFocusNextField';

jest.mock('@/ui/assets', () => ({ Glyph: () => null }));

/**
 * Two entries for the same key show which message wins, and the phone entry between them must not
 * leak into the email field.
 */
const errors: FormError[] = [
  { key: 'email', value: 'First' },
  { key: 'phone', value: 'Other' },
  { key: 'email', value: 'Last' },
];

/**
 * Both wrappers end up with the accessible name "Email", one through its placeholder and the other
 * through its label, so the same queries work for either.
 */
const fields = {
  TextInputLayoutItem: (props: { value?: string | null; error?: FormError[] | null; onValueChange?: jest.Mock }) => (
    <TextInputLayoutItem field="email" placeholder="Email" {...props} />
  ),
  TextInputSimple: (props: { value?: string | null; error?: FormError[] | null; onValueChange?: jest.Mock }) => (
    <TextInputSimple field="email" label="Email" {...props} />
  ),
};

const shownText = () => screen.getByLabelText('Email').props.value;
const password = () => screen.getByLabelText('Password').props;

describe.each(Object.entries(fields))('%s', (_, Field) => {
  it("shows the form's value, also when it is loaded or cleared later", () => {
    render(<Field />);
    // The first render has no value, so "ana" arrives late. Null means that the form has no value:
    // the field falls back to the typed text, which is empty here.
    for (const value of ['ana@velmarket.es', '', 'eva@velmarket.es', null]) {
      screen.rerender(<Field value={value} />);
      expect(shownText()).toBe(value ?? '');
    }
  });

  it("keeps the typed text when it renders again, and reports it with the field's name", () => {
    const onValueChange = jest.fn();
    render(<Field onValueChange={onValueChange} />);
    const input = screen.getByLabelText('Email');
    fireEvent.changeText(input, 'ana');
    expect(onValueChange).toHaveBeenCalledWith('email', 'ana');
    screen.rerender(<Field error={errors} onValueChange={onValueChange} />);
    // The same element must survive when the message appears. If the input were mounted anew, a
    // customer would lose the focus while typing.
    expect(screen.getByLabelText('Email')).toBe(input);
    expect(shownText()).toBe('ana');
  });

  it('shows and announces the last of its errors', () => {
    render(<Field error={errors} />);
    expect(screen.getByText('Last')).toBeOnTheScreen();
    expect(screen.getByLabelText('Email').props.accessibilityHint).toBe('Last');
    expect(screen.queryByText('First')).toBeNull();
    expect(screen.queryByText('Other')).toBeNull();
  });

  it('hides its error when the customer changes the text, until the next submit', () => {
    render(<Field error={errors} />);
    fireEvent.changeText(screen.getByLabelText('Email'), 'ana');
    expect(screen.queryByText('Last')).toBeNull();
    // The copy has equal entries but another identity. `useFieldError` remembers the array that
    // was cleared, so only a different array brings the message back.
    screen.rerender(<Field error={[...errors]} />);
    expect(screen.getByText('Last')).toBeOnTheScreen();
  });
});

it('hides a password from the session recorder, even while it is visible', () => {
  render(<TextInputSimple field="password" label="Password" secureTextEntry value="secret" />);
  expect(password()).toMatchObject({ secureTextEntry: true, occludeInRecording: true });
  fireEvent.press(screen.getByRole('button', { name: 'Show Password' }));
  // Revealing changes only the input's `secureTextEntry`. The recorder setting follows the
  // component's prop, which stays true.
  expect(password()).toMatchObject({ secureTextEntry: false, occludeInRecording: true, value: 'secret' });
  fireEvent.press(screen.getByRole('button', { name: 'Hide Password' }));
  expect(password()).toMatchObject({ secureTextEntry: true });
});

it('focuses the next field with the return key', () => {
  const focused = jest.fn();
  function Form() {
    const [wasSent, setWasSent] = useState(false);
    const chain = useFocusNextField('name', 'surname');
    const surname = chain('surname');
    // This replaces the ref from the chain, so it has to pass the input on. Otherwise the chain
    // would have nothing to focus.
    const reference = (input: TextInputInstance | null) => {
      if (input) jest.spyOn(input, 'focus').mockImplementation(focused);
      surname.reference(input);
    };
    return (
      <>
        <TextInputSimple {...chain('name')} label="Name" />
        <TextInputSimple
          {...surname}
          label={wasSent ? 'Sent' : 'Surname'}
          onSubmitting={() => setWasSent(true)}
          reference={reference}
        />
      </>
    );
  }
  render(<Form />);
  const name = screen.getByLabelText('Name');
  expect(name.props).toMatchObject({ returnKeyType: 'next', blurOnSubmit: false });
  act(() => void name.props.onSubmitEditing());
  expect(focused).toHaveBeenCalledTimes(1);
  // Finding the label "Surname" also proves that the second field's `onSubmitting` didn't run,
  // because that would have changed the label to "Sent".
  expect(screen.getByLabelText('Surname').props.returnKeyType).toBe('done');
});

it('focuses the first field with an error after each submit', async () => {
  const focused: string[] = [];
  const trackFocus = (field: string) => (input: TextInputInstance | null) => {
    if (input) Object.assign(input, { focus: () => focused.push(field) });
  };
  const form = (error: FormError[] | null, name = 'Ana') => (
    <>
      <TextInputSimple error={error} field="name" label="Name" reference={trackFocus('name')} value={name} />
      <TextInputLayoutItem error={error} field="email" placeholder="Email" reference={trackFocus('email')} />
      <TextInputSimple error={error} field="phone" label="Phone" reference={trackFocus('phone')} />
    </>
  );
  const last = [...errors, { key: 'name', value: 'Wrong' }];
  render(form(null));
  // Page order decides, not list order: in `last`, the name's error comes at the end, yet the name
  // field gets the focus. Awaiting each `act` lets the microtask reset `hasScrolled` before the
  // next list arrives.
  for (const error of [errors.toReversed(), [...errors], last]) await act(async () => screen.rerender(form(error)));
  // Only the value changes here. The list is the same array, so no fourth focus is expected.
  await act(async () => screen.rerender(form(last, 'Eva')));
  expect(focused).toEqual(['email', 'email', 'name']);
});
