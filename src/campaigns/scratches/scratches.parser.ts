/*
 * Turns the backend's card list into `Participation` objects. The card's code stands apart from
 * the other fields, just as it is the only mandatory field of that type.
 */
import { flag, id, listOf, record, text } from '@/api/parser';
import type { Participation } from './scratches.state';

const parseParticipation = record<Participation>(
  { participation_id: id },
  {
    has_prize: flag,
    prize: text,
    prize_image_url: text,
    redeemed_prize: flag,
    associated_raffle: flag,
    week_title: text,
    participation_date: text,
  },
);

export const parseParticipations = record({ participations: listOf(parseParticipation) });
