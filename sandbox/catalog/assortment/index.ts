import type { Department } from '../shelf';
import { butcher, deli, fishmonger } from './counters';
import { bakery, dairy } from './daily';
import { drinks, frozen } from './drinksAndFrozen';
import { baby, care, cleaning, pets } from './household';
import { breakfast, pantry } from './pantry';
import { produce } from './produce';

/** All departments, in the order of the menu. */
export const departments: readonly Department[] = [produce, butcher, fishmonger, deli, bakery, dairy, pantry, breakfast, drinks, frozen, cleaning, care, baby, pets];
