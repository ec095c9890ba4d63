/*
 * Plays three campaign journeys through the app's real scenes for `testDamagedResponses`:
 * scratching a card and registering for the raffle, adding a card, and inviting a friend before
 * opening the sale. Each journey pairs its steps with the requests that they send. The steps find
 * fields and buttons by their visible texts or roles, so they depend on the order in which the
 * scenes show them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { selectOption, openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

/**
 * Presses only the first checkbox, and does nothing if the scene shows none.
 */
function agree() {
  const [box] = screen.queryAllByRole('checkbox');
  if (box) act(() => fireEvent.press(box));
}

testDamagedResponses({
  'registers a scratch card for the raffle': {
    steps: async () => {
      await openScene(RouteManager.pendingScratches);
      // The card has to be selected by its code before the button can scratch it.
      await press(/A1000001/);
      await press(strings('pendingScratchesCard.button'));
      // Press again only to wait another second: the card is still being scratched.
      await press(strings('pendingScratchesCard.button'));
      await press(strings('whereIsScratchModal.acceptButton'));
      // Opens the raffle's form directly, so the steps from here on don't depend on where the
      // scratched card leads.
      await openScene(RouteManager.registerCodeForRaffle);
      await typeAndSubmit(strings('registerCodeForRaffle.input.label'), 'PAPEL0001');
      // The personal data is asked for after the code has been submitted.
      await typeAndSubmit(strings('rgpdForm.inputs.dni.label'), '12345678Z');
      await typeAndSubmit(strings('rgpdForm.inputs.phone.label'), '612345678');
      await press(/^Select an island/);
      await press('Tenerife', 'radio');
      agree();
      await press(strings('rgpdForm.buttons.sendForm'));
    },
    sends: [
      'GET anniversary2020/customer/participations',
      'POST anniversary2020/scratch',
      'POST anniversary2020/registerParticipation',
      'POST anniversary2020/customer/rgpd',
    ],
    verifiable: ['POST anniversary2020/scratch', 'POST anniversary2020/customer/rgpd'],
  },
  'adds a scratch card': {
    steps: async () => {
      await openScene(RouteManager.anniversary, { firstRasca: true });
      await typeAndSubmit(strings('anniversary.ticketCode'), 'GANA2027');
      await press(strings('anniversary.registerScratch'));
      await typeAndSubmit(strings('placeholder.dni'), '12345678Z');
      await typeAndSubmit(strings('placeholder.phone'), '612345678');
      await selectOption(strings('job.selectAnIsland'), 1);
      // Unlike `agree`, presses all the checkboxes that the form shows.
      for (const box of screen.queryAllByRole('checkbox')) act(() => fireEvent.press(box));
      await press(strings('button.accept'));
    },
    sends: ['POST anniversary2020/rasca'],
    verifiable: ['POST anniversary2020/rasca'],
  },
  'invites a friend, and opens the seasonal sale': {
    steps: async () => {
      await openScene(RouteManager.sponsored);
      await typeAndSubmit(strings('placeholder.name'), 'Eva');
      await typeAndSubmit(strings('placeholder.email'), 'eva@example.com');
      await typeAndSubmit(strings('placeholder.message'), 'Come with me');
      agree();
      await press(strings('button.send'));
      // No more steps are needed: opening the scene fetches the islands and the shops.
      await openScene(RouteManager.blackFriday);
    },
    sends: ['POST customer/sponsorship', 'GET blackfriday/islands', 'GET blackfriday/shops'],
    unverifiable: ['POST customer/sponsorship'],
  },
});
