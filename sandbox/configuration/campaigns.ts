/*
 * Builds the texts, images and page keys of the anniversary campaign, and the invitation text for
 * the sponsorship form. Everything for the anniversary sits under one key, together with the list
 * of islands, while the sponsorship text stands beside it. Texts are chosen by `translate` at the
 * time of the call, images get their address from `media`, and page keys are plain strings except
 * for the privacy page, which uses the shared constant.
 */
import { islands } from '../places';
import { markPassage, privacyPageKey, type Translate } from './texts';

/**
 * `title` and `tittle` are separate keys with different texts, so neither can stand in for the
 * other. The islands are reduced to `id` and `label`, where `label` holds the name. Some values
 * occur under two keys and have to be changed in both: `bases-aniversario` is the page for
 * `url_page_terms_promotion` and `url_cms_legal`, and the poster and scratch images each serve two
 * fields. `text_terms_promotion` marks the raffle rules before the privacy policy, the same order
 * as its two page keys. `message_out_promotion` is included whatever `is_active` says.
 */
export const getCampaignsConfig = (translate: Translate, media: string) => ({
  anniversary2020: {
    is_active: true,
    islands: islands.map(({ id, name }) => ({ id, label: name })),
    title: translate('Aniversario', 'Anniversary'),
    tittle: translate('¡Estamos de aniversario!', 'It is our anniversary!'),
    tittle_weekly_promotion: translate('Sorteo de la semana', 'Raffle of the week'),
    text_promo_header: translate(
      'Escribe el código de tu rasca y descubre tu premio.',
      'Enter the code of your scratch card and discover your prize.',
    ),
    text_promo_footer: translate('Un rasca por cada 30 € de compra.', 'One scratch card for every 30 € you spend.'),
    text_weekly_promotion_header: translate(
      'Una compra gratis al mes durante un año',
      'One free purchase a month for a year',
    ),
    text_weekly_promotion_footer: translate('Cada código es una papeleta.', 'Every code is a ticket.'),
    text_email_promotion: translate(
      'Esta compra te da un rasca. Lo tienes en Aniversario.',
      'This purchase gives you a scratch card. You find it in Anniversary.',
    ),
    text_terms_promotion: translate(
      `Participo según las ${markPassage('bases del sorteo')} y la ${markPassage('política de privacidad')}.`,
      `I take part under the ${markPassage('raffle rules')} and the ${markPassage('privacy policy')}.`,
    ),
    terms_accept: translate(
      `Acepto las ${markPassage('bases del sorteo')}.`,
      `I accept the ${markPassage('raffle rules')}.`,
    ),
    text_boton: translate('Participar en el sorteo', 'Enter the raffle'),
    text_boton_scratch: translate('Rascar', 'Scratch'),
    text_card_raffle: translate('Ya está en el sorteo', 'It is in the raffle'),
    text_card_not_raffle: translate('Aún no está en el sorteo', 'It is not in the raffle yet'),
    text_confirm_register: translate('¡Código registrado! Mucha suerte.', 'Code registered! Good luck.'),
    text_modal_prize: translate('Recógelo en tu tienda con la app.', 'Pick it up at your shop with the app.'),
    text_modal_scratch: translate('Rasca con el dedo', 'Scratch with your finger'),
    title_modal_scratch: translate('Rasca tu participación', 'Scratch your card'),
    text_title_carrousel: translate('¡Rasca y gana!', 'Scratch and win!'),
    title_register_participation: translate('Registra tu código', 'Register your code'),
    final_promotion_title: translate('Un viaje a otra isla para cuatro', 'A trip to another island for four'),
    message_out_promotion: translate(
      'El aniversario ha terminado. ¡Gracias por celebrarlo!',
      'The anniversary is over. Thank you for celebrating!',
    ),
    image_promo: `${media}/anniversary/poster.png`,
    image_weekly_promotion: `${media}/anniversary/poster.png`,
    image_scratch: `${media}/anniversary/scratch.png`,
    image_section_carrousel: `${media}/anniversary/scratch.png`,
    image_code_participation: `${media}/anniversary/receipt.png`,
    image_participation_without_prize: `${media}/anniversary/no-prize.png`,
    background_modal: `${media}/anniversary/party.png`,
    url_page_terms_promotion: 'bases-aniversario',
    url_page_terms_promotion2: privacyPageKey,
    url_cms_legal: 'bases-aniversario',
    url_cms_participate: 'como-participar',
    url_cms_raffles: 'sorteos-semanales',
    url_cms_direct_awards: 'premios-directos',
  },
  sponsorship_form_text: translate(
    'Invita a un amigo: los dos os lleváis un cupón de 5 €.',
    'Invite a friend: each of you gets a coupon of 5 €.',
  ),
});
