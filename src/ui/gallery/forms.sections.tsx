/*
 * Supplies the gallery with examples of form fields that can really be filled in. The field
 * components take their value from outside, so wrappers keep it in state, mostly through one
 * shared hook, and pass changes back in. The props of a wrapper give the starting value, the error
 * and the locked or disabled state, so the list of sections at the end reads as a table of cases.
 * Nothing is validated or sent: errors are fixed texts that stay while the user types.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import {
  CheckBoxItem,
  Input,
  TextInputLayoutDatePickerItem,
  TextInputLayoutItem,
  TextInputLayoutPickerItem,
  TextInputLayoutPickerItemPhone,
  TextInputLayoutProvinceItem,
  TextInputLayoutShopItem,
  TextInputSimple,
  useFocusNextField,
} from '@/ui/forms';
import { LightBoxSelector } from '@/ui/forms/LightBoxSelector';
import { LinkLegalBySeparator } from '@/ui/kit';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { GallerySection } from './Section';

/**
 * Used as value, label, placeholder, address and even as the name of a shop, so that each of these
 * places also appears with text that is too long.
 */
const LONG = 'Avenida de José Mesa y López, esquina con la calle de Nuestra Señora del Pino';
/**
 * Ids start at 1, not 0, so id 3 is the third row, 'Arucas'. The components below are given ids,
 * not positions.
 */
const shops = ['Las Palmas', 'Telde', 'Arucas', 'Gáldar', LONG].map((name, id) => ({
  id: id + 1,
  name,
  address: LONG,
}));
/**
 * The ids are strings, and 'ES' is the one that PhonePrefixPicker starts with.
 */
const countries = [
  { id: 'ES', name: '🇪🇸 +34' },
  { id: 'PT', name: '🇵🇹 +351' },
];
/**
 * The row with the value '' stands for "nothing chosen" and matches the default start value of
 * ProvincePicker. The other rows have numbers, which is why the state of the picker must accept
 * both strings and numbers.
 */
const provinces = [
  { value: '', label: strings('register.error.noProvinceSelected') },
  { value: 35, label: 'Las Palmas' },
  { value: 38, label: 'Santa Cruz de Tenerife' },
];

/**
 * Builds the error list that the fields take: errorFor('email', 'x') gives [{ key: 'email', value:
 * 'x' }]. In each use here, the key equals the field prop of the same component, so change both
 * together.
 */
const errorFor = (key: string, value: string) => [{ key, value }];
/**
 * Holds the value of one field and returns it under the prop names value and onValueChange, so the
 * result can be spread straight into a component that uses those names. The callback ignores its
 * first argument, because each call of the hook serves a single field. The comma in <Value,> is
 * needed in a .tsx file, where <Value> alone would be parsed as a JSX tag.
 */
const useValue = <Value,>(first: Value) => {
  const [value, setValue] = useState(first);
  return { value, onValueChange: (_: string, next: Value) => setValue(next) };
};

/**
 * Takes value out of the props and uses it just as the start of the state. Without that, the later
 * {...props} would overwrite the state with the fixed start value, and typing would have no
 * effect. The type omits onValueChange for the same reason: a caller's handler would replace the
 * one that updates the state.
 */
function FloatingLabelInput({
  value = '',
  ...props
}: Omit<ComponentProps<typeof TextInputLayoutItem>, 'onValueChange'>) {
  return <TextInputLayoutItem {...useValue(value)} {...props} />;
}

/**
 * Follows the same pattern as FloatingLabelInput, with the '' default giving the input a defined
 * string from the first render.
 */
function SimpleInput({ value = '', ...props }: Omit<ComponentProps<typeof TextInputSimple>, 'onValueChange'>) {
  return <TextInputSimple {...useValue(value)} {...props} />;
}

function PersonForm() {
  // The names are listed in the order in which the inputs stand on the screen, since the return
  // key moves along this chain. Each input then fetches its props by its own name, so a field that
  // is added, renamed or moved must be changed both here and below.
  const chain = useFocusNextField('name', 'surname', 'email', 'postalCode');
  return (
    <>
      <FloatingLabelInput {...chain('name')} placeholder={strings('placeholder.name')} />
      <FloatingLabelInput {...chain('surname')} placeholder={strings('placeholder.surname')} />
      <FloatingLabelInput {...chain('email')} placeholder={strings('placeholder.email')} />
      <FloatingLabelInput {...chain('postalCode')} placeholder={strings('placeholder.postalCode')} />
    </>
  );
}

/**
 * first is the starting choice, not a live value: changing it after mounting does nothing. As
 * error is compared with undefined, an empty string counts as an error without a message.
 */
type PickerProps = { first?: string | number; error?: string; disabled?: boolean; label?: string };

/**
 * The type argument of useValue is written out so that the state accepts the '' row as well as the
 * numeric ones. This picker names its props idSelect and onChange, so the hook's result is
 * assigned by hand instead of spread.
 */
function ProvincePicker({ first = '', error, disabled, label = strings('placeholder.province') }: PickerProps) {
  const { value, onValueChange } = useValue<string | number>(first);
  return (
    <TextInputLayoutPickerItem
      data={provinces}
      disabled={disabled}
      error={error === undefined ? null : errorFor('province', error)}
      field="province"
      idSelect={value}
      label={label}
      onChange={onValueChange}
    />
  );
}

/**
 * Starts with 'ES' unless told otherwise. The "empty" example passes '', which is the id of no
 * country in the list, so no row matches.
 */
function PhonePrefixPicker({ first = 'ES', error, disabled }: { first?: string; error?: string; disabled?: boolean }) {
  const { value, onValueChange } = useValue(first);
  return (
    <TextInputLayoutPickerItemPhone
      data={countries}
      disabled={disabled}
      error={error === undefined ? null : errorFor('phoneCode', error)}
      field="phoneCode"
      idSelect={value}
      label={strings('placeholder.mobile')}
      onChange={onValueChange}
    />
  );
}

/**
 * The date is kept as text in the order of the placeholder, so "12/03/1990" means 12 March. The
 * field uses the same prop names as useValue, which allows the spread.
 */
function BirthDatePicker({ first = '', error, showIcon }: { first?: string; error?: string; showIcon?: boolean }) {
  return (
    <TextInputLayoutDatePickerItem
      {...useValue(first)}
      containerStyles={{}}
      error={error === undefined ? null : errorFor('birthDate', error)}
      field="birthDate"
      label={strings('placeholder.birthDate')}
      placeholder="DD/MM/YYYY"
      showIcon={showIcon}
    />
  );
}

/**
 * Here the state comes after {...props}, so value and onPress from this wrapper win over anything
 * spread before them. value is renamed to first because it merely sets the initial tick.
 */
function CheckBoxItemExample({
  value: first = false,
  ...props
}: Omit<ComponentProps<typeof CheckBoxItem>, 'onPress' | 'value'> & { value?: boolean }) {
  const [value, setValue] = useState(first);
  return <CheckBoxItem {...props} onPress={() => setValue(!value)} value={value} />;
}

/**
 * One number for the whole group makes the choice exclusive: pressing 'Telde' sets chosen to 1, so
 * its box alone has value true and 'Las Palmas' turns false. Pressing the chosen box again changes
 * nothing. The slice keeps the first three shops and so leaves out the long name.
 */
function RadioButtons() {
  const [chosen, setChosen] = useState(0);
  return shops
    .slice(0, 3)
    .map(({ name }, i) => (
      <CheckBoxItem
        checkedIcon="circle"
        key={name}
        onPress={() => setChosen(i)}
        text={name}
        uncheckedIcon="circle-o"
        value={chosen === i}
      />
    ));
}

/**
 * Passed to a checkbox as its textComponent. The style removes the top margin and aligns the text
 * to the left, and the link has an empty handler.
 */
const Terms = () => (
  <LinkLegalBySeparator
    legalText={strings('consentModal.privacyText')}
    onPressLink={() => {}}
    separatorEnd="@#"
    separatorStart="#@"
    textStyle={{ marginTop: 0, textAlign: 'left' }}
  />
);

/**
 * Input reports the new text as the only argument it needs to, so setValue fits directly and
 * useValue, which expects the text second, does not.
 */
function PlainInputs() {
  const [value, setValue] = useState('');
  return <Input label={strings('placeholder.name')} onChangeText={setValue} placeholder="Ana" value={value} />;
}

/**
 * Shows the empty and the chosen state together: the province starts with '', which no row has,
 * and the shop with id 2, which is 'Telde'. The province rows use region_id and region_label, so
 * the provinces list above would not fit here.
 */
function ArrowPickers() {
  const province = useValue<string | number>('');
  const shop = useValue<string | number>(2);
  return (
    <>
      <TextInputLayoutProvinceItem
        {...province}
        data={[{ region_id: 35, region_label: 'Las Palmas' }]}
        field="province"
        placeholder={strings('placeholder.province')}
      />
      <TextInputLayoutShopItem {...shop} data={shops} field="shop" placeholder={strings('checkout.error.selectShop')} />
    </>
  );
}

/** The light box is as wide as the screen, so it is scaled down here. */
const SCALE = 0.85;
/**
 * A transform changes the drawing but not the layout, so the height is divided by the scale first:
 * 400 / 0.85 is about 470.6 points, drawn as 400. That matches the height of 400 that the example
 * sets for its frame; change both together. The top left origin keeps the box in the corner of the
 * frame. With the default origin in the center, a width of 400 would shrink to 340 and start 30
 * points too far right.
 */
const Selector = () => (
  <View
    style={{
      width: Style.DEVICE_WIDTH,
      height: 400 / SCALE,
      transform: [{ scale: SCALE }],
      transformOrigin: 'top left',
    }}
  >
    <LightBoxSelector data={shops} selectedItem={3} />
  </View>
);

/**
 * Several examples repeat a field name, such as "name" or "city", without affecting each other,
 * because each wrapper instance has its own state. The two locked city inputs differ on purpose:
 * one has "Telde" as its value, the other as a mere placeholder over an empty value.
 */
export const sections: GallerySection[] = [
  {
    title: 'TextInputLayoutItem',
    examples: [
      { caption: 'empty; the return key focuses the next field', element: <PersonForm /> },
      {
        caption: 'filled, long text',
        element: (
          <>
            <FloatingLabelInput field="name" placeholder={strings('placeholder.name')} value="Ana" />
            <FloatingLabelInput field="address" placeholder={LONG} value={LONG} />
          </>
        ),
      },
      {
        caption: 'with a long error message',
        element: (
          <>
            <FloatingLabelInput
              error={errorFor('email', strings('login.error.invalidEmailFormat'))}
              field="email"
              placeholder={strings('placeholder.email')}
              value="ana@"
            />
            <FloatingLabelInput
              error={errorFor('name', strings('register.error.noCheckBoxTermsChecked'))}
              field="name"
              placeholder={strings('placeholder.name')}
            />
          </>
        ),
      },
      {
        caption: 'password, hidden and locked',
        element: (
          <>
            <FloatingLabelInput
              field="password"
              placeholder={strings('placeholder.password')}
              secureTextEntry
              value="secret"
            />
            <FloatingLabelInput
              editable={false}
              field="phone"
              placeholder={strings('placeholder.phone')}
              value="612345678"
            />
          </>
        ),
      },
    ],
  },
  {
    title: 'TextInputSimple',
    examples: [
      {
        caption: 'empty',
        element: (
          <SimpleInput field="name" label={strings('placeholder.name')} placeholder={strings('placeholder.name')} />
        ),
      },
      {
        caption: 'filled, long text',
        element: <SimpleInput field="address" label={LONG} value={LONG} />,
      },
      {
        caption: 'with an error',
        element: (
          <SimpleInput
            error={errorFor('postalCode', strings('postalCode.error.invalidPostalCode'))}
            field="postalCode"
            label={strings('placeholder.postalCode')}
            value="350"
          />
        ),
      },
      {
        caption: 'locked',
        element: (
          <>
            <SimpleInput editable={false} field="city" label={strings('placeholder.city')} value="Telde" />
            <SimpleInput editable={false} field="city" label={strings('placeholder.city')} placeholder="Telde" />
          </>
        ),
      },
      {
        caption: 'password',
        element: (
          <SimpleInput
            field="password"
            label={strings('placeholder.password')}
            placeholder={strings('title.introduceYourPassword')}
            secureTextEntry
          />
        ),
      },
      {
        caption: 'several lines',
        element: (
          <SimpleInput field="message" label={strings('placeholder.message')} multiline returnKey="done" value={LONG} />
        ),
      },
    ],
  },
  {
    title: 'TextInputLayoutPickerItem',
    examples: [
      { caption: 'empty', element: <ProvincePicker /> },
      { caption: 'chosen', element: <ProvincePicker first={38} /> },
      { caption: 'with an error', element: <ProvincePicker error={strings('register.error.noProvinceSelected')} /> },
      { caption: 'disabled', element: <ProvincePicker disabled first={35} /> },
    ],
  },
  {
    title: 'TextInputLayoutPickerItemPhone',
    examples: [
      { caption: 'chosen', element: <PhonePrefixPicker />, half: true },
      { caption: 'empty', element: <PhonePrefixPicker first="" />, half: true },
      {
        caption: 'with an error',
        element: <PhonePrefixPicker error={strings('error.form.invalidPhone')} />,
        half: true,
      },
      { caption: 'disabled', element: <PhonePrefixPicker disabled />, half: true },
    ],
  },
  {
    title: 'TextInputLayoutDatePickerItem',
    examples: [
      { caption: 'empty', element: <BirthDatePicker /> },
      { caption: 'chosen, with a calendar', element: <BirthDatePicker first="12/03/1990" showIcon /> },
      { caption: 'with an error', element: <BirthDatePicker error={strings('error.form.notEmpty')} /> },
    ],
  },
  {
    title: 'CheckBoxItem',
    examples: [
      {
        caption: 'empty, ticked, disabled',
        element: (
          <>
            <CheckBoxItemExample text={strings('button.iWantSave')} />
            <CheckBoxItemExample text={strings('button.iWantSave')} value />
            <CheckBoxItemExample disabled text={strings('button.iWantSave')} value />
          </>
        ),
      },
      { caption: 'radio buttons', element: <RadioButtons /> },
      {
        caption: 'with a legal text',
        element: <CheckBoxItemExample text={strings('placeholder.checkBoxPrivacy')} textComponent={<Terms />} />,
      },
      {
        caption: 'with an error',
        element: (
          <CheckBoxItemExample
            error={errorFor('terms', strings('register.error.noCheckBoxTermsChecked'))}
            field="terms"
            text={strings('placeholder.checkBoxPrivacy')}
          />
        ),
      },
    ],
  },
  {
    title: 'Input, TextInputLayoutProvinceItem, TextInputLayoutShopItem',
    examples: [
      { caption: 'text field', element: <PlainInputs /> },
      { caption: 'empty and chosen', element: <ArrowPickers /> },
    ],
  },
  {
    title: 'LightBoxSelector',
    examples: [{ caption: 'the third row is chosen', element: <Selector />, height: 400 }],
  },
];
