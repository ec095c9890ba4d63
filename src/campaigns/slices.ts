/*
 * Gathers the campaign reducers into one list. `as const` keeps it a tuple in which each slice has
 * its own type, instead of an array of their union.
 */
import { AnniversaryReducer } from './anniversary/anniversary.state';
import { BlackFridayReducer } from './blackFriday/blackFriday.state';
import { RegisterCodeReducer } from './raffle/registerCode.state';
import { RGPDFormReducer } from './raffle/rgpdForm.state';
import { ScratchesReducer } from './scratches/scratches.state';
import { SponsoredReducer } from './sponsored/sponsored.state';

export const campaignsSlices = [
  AnniversaryReducer,
  ScratchesReducer,
  RegisterCodeReducer,
  RGPDFormReducer,
  BlackFridayReducer,
  SponsoredReducer,
] as const;
