import type { BilingualText } from './shelf';

/** Something to choose before buying, such as how to cut the fish. The app sorts choices by `position`. */
export type Choice = { id: string; name: BilingualText; position: number; values: readonly BilingualText[] };

export const deliCut: Choice = {
  id: '301',
  name: 'Corte / Cut',
  position: 1,
  values: ['En lonchas finas / Thinly sliced', 'En lonchas gruesas / Thickly sliced', 'En un trozo / In one piece'],
};

export const fishCleaning: Choice = {
  id: '302',
  name: 'Limpieza / Cleaning',
  position: 2,
  values: ['Limpio / Cleaned', 'Limpio y sin cabeza / Cleaned, without head', 'Sin limpiar / Not cleaned'],
};

export const fishCut: Choice = {
  id: '303',
  name: 'Preparación / Preparation',
  position: 1,
  values: ['Entero / Whole', 'En rodajas / In slices', 'En filetes / In fillets'],
};

export const meatCut: Choice = {
  id: '304',
  name: 'Preparación / Preparation',
  position: 1,
  values: ['En filetes / In steaks', 'Para guisar / For stewing', 'Picada / Minced', 'En un trozo / In one piece'],
};

/** Whether the bread is sliced. */
export const breadSlicing: Choice = {
  id: '305',
  name: 'Corte / Cut',
  position: 1,
  values: ['Sin cortar / Not sliced', 'En rebanadas / Sliced'],
};
