/** What the app can ask and the sandbox doesn't answer yet. A line goes when its request is declared. */
export const unserved: readonly (readonly [name: string, method: string, path: string])[] = [
  ['getAllParticipations', 'GET', 'anniversary2020/customer/participations'],
  ['postRgpdUserForm', 'POST', 'anniversary2020/customer/rgpd'],
  ['postAnniversaryRasca', 'POST', 'anniversary2020/rasca'],
  ['postRegisterCodeForRaffle', 'POST', 'anniversary2020/registerParticipation'],
  ['postScratchParticipation', 'POST', 'anniversary2020/scratch'],
  ['getBlackFridayIslands', 'GET', 'blackfriday/islands'],
  ['getBlackFridayShop', 'GET', 'blackfriday/shops'],
  ['postSponsorship', 'POST', 'customer/sponsorship'],
];
