/*
 * Builds the button and link examples of the gallery as plain data. A factory turns each value of
 * ButtonType into a section of its own, and hand-written sections for the other buttons and the
 * links follow. KitGallery collects the exported array when the app loads it, and Section then
 * draws each element under its caption. The elements are created once, at import, and hold no
 * state here, so each one shows the fixed state its caption names.
 */
import { View } from 'react-native';
import { Glyph, localAssets } from '@/ui/assets';
import {
  Button,
  ButtonType,
  FloatingButton,
  FloatingCloseButton,
  Link,
  LinkLegal,
  LinkLegalBySeparator,
  TextReplacedBySeparator,
  VemoButton,
} from '@/ui/kit';
import { IconButton } from '@/ui/kit/IconButton';
import { CloseIcon } from '@/ui/kit/icons';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { GallerySection } from './Section';

/**
 * Spanish label far longer than a normal button text, to show how each button type copes when the
 * words do not fit on one short line.
 */
const LONG = 'Guardar la nueva tarjeta de pago para las próximas compras en la tienda en línea';
/**
 * Stands in wherever a component takes a press handler, so that an example can be pressed without
 * changing anything on the page.
 */
const noop = () => {};
/**
 * Read once at import and shared by the examples below, so they keep this value for as long as the
 * module stays loaded.
 */
const text = strings('button.continue');

/**
 * Gives every type the same seven examples, so that types can be compared state by state. Section
 * uses the captions as React keys, so they must differ within this list but may repeat from type
 * to type. Two colors depend on the type: 'fulfilled' gets a white basket and leaves
 * buttonTextColor undefined, which leaves the text color to VemoButton, while the other types get
 * a primary basket and orange text.
 */
const buttonSectionOf = (type: ButtonType): GallerySection => ({
  title: `VemoButton, ${type}`,
  examples: [
    { caption: 'ready', half: true, element: <VemoButton buttonText={text} type={type} /> },
    { caption: 'disabled', half: true, element: <VemoButton buttonText={text} disabled type={type} /> },
    { caption: 'busy', half: true, element: <VemoButton buttonText={text} loading type={type} /> },
    {
      caption: 'custom colors',
      half: true,
      element: (
        <VemoButton
          buttonColor={Colors.primaryOrange}
          buttonText={text}
          buttonTextColor={type === 'fulfilled' ? undefined : TextColors.accentOrange}
          type={type}
        />
      ),
    },
    {
      caption: 'with icons',
      element: (
        <VemoButton
          buttonText={strings('button.addToCart')}
          iconLeft={<Glyph color={type === 'fulfilled' ? Colors.white : Colors.primary} name="basket" size={20} />}
          iconLeftMargin={0.75}
          type={type}
        />
      ),
    },
    { caption: 'long text', element: <VemoButton buttonText={LONG} type={type} /> },
    { caption: 'long text, busy', element: <VemoButton buttonText={LONG} loading type={type} /> },
  ],
});

/**
 * KitGallery reads this export by its name and uses the titles as React keys across all section
 * files, so a title must not occur twice in the whole gallery. The type is part of the generated
 * titles for that reason: 'fulfilled' becomes "VemoButton, fulfilled". A new value in ButtonType
 * gets its section without a change here. In the last example, replaceMethod turns the passage
 * "DELIVERY_HOME Vemitos" into "100 Vemitos"; replace with a string pattern changes the first
 * occurrence alone.
 */
export const sections: GallerySection[] = [
  ...Object.values(ButtonType).map(buttonSectionOf),
  {
    title: 'Button',
    examples: [
      { caption: 'ready', half: true, element: <Button height={44} onPress={noop} title={text} width={110} /> },
      {
        caption: 'disabled',
        half: true,
        element: <Button disabled height={44} onPress={noop} title={text} width={110} />,
      },
    ],
  },
  {
    title: 'Round and icon buttons',
    examples: [
      {
        caption: 'FloatingButton',
        half: true,
        element: (
          <FloatingButton
            accessibilityLabel={strings('button.search')}
            backgroundColor={Colors.yellowButtonFloat}
            imageIcon={localAssets.icMagnifier}
            onPress={noop}
          />
        ),
      },
      { caption: 'FloatingCloseButton', half: true, height: 70, element: <FloatingCloseButton onPress={noop} /> },
      {
        caption: 'IconButton: text, outlined, filled',
        element: (
          <View style={{ flexDirection: 'row', gap: 12 }}>
            <IconButton accessibilityLabel={strings('button.close')} onPress={noop}>
              <CloseIcon />
            </IconButton>
            <IconButton accessibilityLabel={strings('button.close')} onPress={noop} type="outlined">
              <CloseIcon />
            </IconButton>
            <IconButton accessibilityLabel={strings('button.close')} onPress={noop} type="fullfilled">
              <CloseIcon tintColor={Colors.white} />
            </IconButton>
          </View>
        ),
      },
    ],
  },
  {
    title: 'Links',
    examples: [
      { caption: 'Link', half: true, element: <Link onPress={noop}>{strings('button.remove')}</Link> },
      {
        caption: 'Link, disabled',
        half: true,
        element: (
          <Link disabled onPress={noop}>
            {strings('button.remove')}
          </Link>
        ),
      },
      {
        caption: 'LinkLegal',
        element: (
          <LinkLegal
            onPress1={noop}
            onPress2={noop}
            text1="He leído y acepto las"
            text2="condiciones de uso"
            text3="y la"
            text4="política de privacidad"
          />
        ),
      },
      {
        caption: 'LinkLegalBySeparator: one link',
        element: (
          <LinkLegalBySeparator
            legalText={strings('consentModal.privacyText')}
            onPressLink={noop}
            separatorEnd="@#"
            separatorStart="#@"
          />
        ),
      },
      {
        caption: 'LinkLegalBySeparator: two links, and a third passage that stays as it is',
        element: (
          <LinkLegalBySeparator
            legalText="Acepto las #@condiciones@# y la #@política de privacidad@# de la tienda, y las #@cookies@#."
            onPressLink={noop}
            onPressSecondLink={noop}
            separatorEnd="@#"
            separatorStart="#@"
          />
        ),
      },
      {
        caption: 'TextReplacedBySeparator',
        element: (
          <TextReplacedBySeparator
            customValuesToReplace={{ DELIVERY_HOME: '100' }}
            replaceMethod={(passage, values) => passage.replace('DELIVERY_HOME', values.DELIVERY_HOME)}
            text="Con #@DELIVERY_HOME Vemitos@# el envío a casa es gratis."
          />
        ),
      },
    ],
  },
];
