/** Brands. */
export const makers = {
  velmarket: { id: '1', name: 'Velmarket', colour: '#1C752C' },
  laVega: { id: '2', name: 'Finca La Vega', colour: '#5B8C2A' },
  losRiscos: { id: '3', name: 'Los Riscos', colour: '#B5651D' },
  elMolino: { id: '4', name: 'El Molino', colour: '#8A5A33' },
  laLonja: { id: '5', name: 'Lonja de Mogán', colour: '#1F6F8B' },
  tresBarrancos: { id: '6', name: 'Tres Barrancos', colour: '#2B5FA8' },
  lomoVerde: { id: '7', name: 'Lomo Verde', colour: '#A3282E' },
  tahonaVieja: { id: '8', name: 'Tahona Vieja', colour: '#9A6B1F' },
  donaPino: { id: '9', name: 'Doña Pino', colour: '#C0392B' },
  olivarAlto: { id: '10', name: 'Olivar Alto', colour: '#6B7A1E' },
  nonnoTito: { id: '11', name: 'Nonno Tito', colour: '#2E7D4F' },
  mediaTarde: { id: '12', name: 'Media Tarde', colour: '#6B3F23' },
  burbulin: { id: '13', name: 'Burbulín', colour: '#D9365E' },
  fuenteRisco: { id: '14', name: 'Fuente del Risco', colour: '#2A7FB8' },
  piedraParda: { id: '15', name: 'Piedra Parda', colour: '#4A2B3A' },
  crispin: { id: '16', name: 'Crispín', colour: '#D97A1F' },
  nevadito: { id: '17', name: 'Nevadito', colour: '#3F7FBF' },
  limpisima: { id: '18', name: 'Limpísima', colour: '#0F7C8A' },
  suavela: { id: '19', name: 'Suavela', colour: '#B5478A' },
  nubecita: { id: '20', name: 'Nubecita', colour: '#5FA3CF' },
  bigotes: { id: '21', name: 'Bigotes', colour: '#7A5230' },
} as const;
/**
 * Union of the keys of makers, such as 'laVega', which are also the keys used in the price
 * objects. Adding an entry above widens the type by itself. The numeric-looking id is a separate
 * string used for the brand options.
 */
export type Maker = keyof typeof makers;

/** Badges on products. */
export const tags = {
  aniversario: { value: '21', label: 'Aniversario' },
  blackfriday: { value: '22', label: 'Black Friday' },
  canario: { value: '11', label: 'Canario' },
  eco: { value: '13', label: 'Eco' },
  fresco: { value: '12', label: 'Fresco' },
  gourmet: { value: '16', label: 'Gourmet' },
  novedad: { value: '15', label: 'Novedad' },
  premium: { value: '23', label: 'Premium' },
  singluten: { value: '14', label: 'Sin gluten' },
  velmarket: { value: '24', label: 'Velmarket' },
  vemitos: { value: '25', label: 'Vemitos' },
} as const;
/**
 * Union of the tag keys, which rows list in their tags. 'velmarket' is a key here and in makers,
 * but its value is '24' here and its id is '1' there, so the two must not be mixed.
 */
export type Tag = keyof typeof tags;

/**
 * Kept as a string, like the option values, so a strict comparison with the number 81 fails. The
 * brand options take their position from the order of makers: laVega is second and gets value '2'
 * and position 2, and colour is left out.
 */
export const BRAND_ATTRIBUTE_ID = '81';
/**
 * Has to be initialised before attributes, which reads it at load. Tag options keep value and
 * label and add a position from the order of the table, so canario, third in line, has value '11'
 * but position 3. Inserting a tag higher up shifts the later positions and leaves their values
 * alone.
 */
export const PRODUCT_TAGS_ATTRIBUTE_ID = '155';

/** Product attributes with the labels of their values. */
export const attributes = [
  {
    id: BRAND_ATTRIBUTE_ID,
    code: 'brand',
    options: Object.values(makers).map(({ id, name }, index) => ({ value: id, label: name, position: index + 1 })),
  },
  {
    id: PRODUCT_TAGS_ATTRIBUTE_ID,
    code: 'product_tags',
    options: Object.values(tags).map((tag, index) => ({ ...tag, position: index + 1 })),
  },
];
