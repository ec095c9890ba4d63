/*
 * Supplies the gallery with examples of components that let the user choose or unfold something.
 * These components take their current value from outside, so small wrappers keep it in React state
 * and feed it back after each press or selection. Each wrapper instance has its own state, so
 * using one example leaves the others as they are. The select and the carousel share one list of
 * shops, which the carousel gets in a different shape.
 */
import { useState } from 'react';
import { CardContainer, SimpleCheckbox, VemoAccordion, VemoCarousel, VemoSelect, VemoText } from '@/ui/kit';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import type { GallerySection } from './Section';

/**
 * Serves as a checkbox title, checkbox content, an error message and accordion text, so one change
 * here affects the long-text case of all of them.
 */
const LONG = 'Quiero recibir ofertas, novedades y cupones de la tienda por correo electrónico';
/**
 * The value of a shop is its position in the list: 'Las Palmas' is 0 and 'Santa Lucía de Tirajana'
 * is 6. Inserting a name shifts the numbers after it, and with them the shops that the chosen
 * props below point to.
 */
const shops = ['Las Palmas', 'Telde', 'Arucas', 'Gáldar', 'Agaete', 'Mogán', 'Santa Lucía de Tirajana'].map(
  (label, value) => ({
    label,
    value,
  }),
);

/**
 * Starts unticked and flips on each press. Without children, or with an empty string, it passes
 * undefined instead of an empty VemoText, so the checkbox gets no content at all.
 */
function SimpleCheckboxExample({ title, children }: { title: string; children?: string }) {
  const [isActive, setIsActive] = useState(false);
  return (
    <SimpleCheckbox isActive={isActive} onPressCheckbox={() => setIsActive(!isActive)} title={title}>
      {children ? <VemoText size="small">{children}</VemoText> : undefined}
    </SimpleCheckbox>
  );
}

/**
 * chosen is a position in shops. An absent error means that the field is valid, whereas an empty
 * string means an error that has no message.
 */
type SelectProps = { chosen?: number; error?: string };

/**
 * Both props are compared with undefined rather than tested for truth, because 0 and '' are
 * meaningful: chosen 0 selects 'Las Palmas', and error "" still yields one entry, { key: 'shop',
 * value: '' }, instead of an empty list. The key repeats the field name.
 */
function Select({ chosen, error }: SelectProps) {
  const [value, setValue] = useState(chosen === undefined ? undefined : shops[chosen]);
  return (
    <VemoSelect
      data={shops}
      error={error === undefined ? [] : [{ key: 'shop', value: error }]}
      field="shop"
      label={strings('button.changeShop')}
      onSelect={setValue}
      placeholder={strings('checkout.error.selectShop')}
      value={value}
    />
  );
}

/**
 * isOpen sets the state at mounting and has no effect afterwards, when header presses take over.
 * One color goes to both the icon and the title; when it is left out, both receive undefined.
 */
function Accordion({ title, isOpen = false, color }: { title: string; isOpen?: boolean; color?: string }) {
  const [expanded, setExpanded] = useState(isOpen);
  return (
    <VemoAccordion
      expanded={expanded}
      iconColor={color}
      onHeaderPress={() => setExpanded(!expanded)}
      title={{ text: title, color }}
    >
      <VemoText>{LONG}</VemoText>
    </VemoAccordion>
  );
}

/**
 * Draws one carousel page. As a module constant it remains the same function on every render of
 * the carousel.
 */
const page = ({ label }: { label: string }) => (
  <CardContainer alignItems="center" height={90} justifyContent="center" styles={{ alignSelf: 'center', width: '90%' }}>
    <VemoText size="h5">{label}</VemoText>
  </CardContainer>
);

/**
 * Maps the shops to the shape that page reads, with the position as a unique id from 0 to 6.
 */
const pages = shops.map(({ label, value }) => ({ id: value, label }));

/**
 * The checkboxes written directly as SimpleCheckbox have no press handler and keep the state
 * given, while those in SimpleCheckboxExample can be toggled. In the select examples, chosen 6
 * picks the longest shop name. The one-page carousel takes slice(0, 1), which is still an array,
 * as data requires.
 */
export const sections: GallerySection[] = [
  {
    title: 'SimpleCheckbox',
    examples: [
      {
        caption: 'empty, ticked, disabled, disabled and ticked',
        element: (
          <>
            <SimpleCheckboxExample title={strings('title.myCoupons')} />
            <SimpleCheckbox isActive title={strings('title.myCoupons')} />
            <SimpleCheckbox isDisabled title={strings('title.myCoupons')} />
            <SimpleCheckbox isActive isDisabled title={strings('title.myCoupons')} />
          </>
        ),
      },
      {
        caption: 'long text; with content',
        element: (
          <>
            <SimpleCheckboxExample title={LONG} />
            <SimpleCheckboxExample title={strings('title.myCoupons')}>{LONG}</SimpleCheckboxExample>
          </>
        ),
      },
    ],
  },
  {
    title: 'VemoSelect',
    examples: [
      { caption: 'empty', element: <Select /> },
      { caption: 'chosen', element: <Select chosen={6} /> },
      { caption: 'with an error message', element: <Select error={LONG} /> },
      { caption: 'with an error, but no message', element: <Select chosen={1} error="" /> },
    ],
  },
  {
    title: 'VemoAccordion',
    examples: [
      { caption: 'closed', element: <Accordion title={strings('title.myCoupons')} /> },
      { caption: 'open', element: <Accordion isOpen title={strings('title.myCoupons')} /> },
      { caption: 'long, custom color', element: <Accordion color={Colors.second} title={LONG} /> },
    ],
  },
  {
    title: 'VemoCarousel',
    examples: [
      {
        caption: 'with pagination',
        height: 170,
        element: (
          <VemoCarousel
            carouselHeigth={70}
            data={pages}
            hasPagination
            indicatorName={strings('title.store')}
            renderItem={page}
          />
        ),
      },
      {
        caption: 'one page, without pagination',
        height: 170,
        element: <VemoCarousel carouselHeigth={70} data={pages.slice(0, 1)} renderItem={page} />,
      },
    ],
  },
];
