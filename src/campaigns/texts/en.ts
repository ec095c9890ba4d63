export const en = {
  anniversary: {
    error: {
      acceptAnniversaryConditions: 'Accept the 2020 anniversary conditions',
      ErrorAnniversaryRascaCode: 'The code entered is invalid',
    },
    addScratch: 'Code successfully registered',
    completeYourData: 'Complete your data',
    haveAnotherScratch: 'Do you have another code?',
    haveScratch: 'Do you have a code?',
    noActive: 'Aniversario 2020 is not currently available',
    registerScratch: 'Register a code',
    registerOtherScratch: 'Registered other code',
    registeredTicket: 'Registered code!',
    ticketCode: 'Code',
  },
  blackFriday: {
    buyToys: 'Buy your toys online, with the best discounts, and pick up the order in one of the following stores.',
    enterBlackFriday: 'Enter Black Friday',
    exitBlackFriday: 'Exit Black Friday',
    hello: 'Hello!',
    title: 'Enjoy the new Black Friday that we have prepared for you',
    selectShop: 'Select your store:',
  },
  sponsored: {
    sponsorAFriend: 'Sponsor a friend and get a discount coupon',
    whoDoYouWantToSponsor: 'Who do you want to sponsor?',
    sendAgain:
      'Something went wrong the last time: {{email}} may have your invitation already. Do you want to send it again?',
  },
  anniversaryScratchesScreen: {
    title: 'Anniversary',
    weeklyRaffleText: 'weekly raffle',
    finalRaffleText: 'final raffle',
    additionalOptions: {
      title: 'Or, select one of the following options',
      seeMyScratches: 'See my participations',
      havingAPhysicalScratch: 'And if you have a paper participation',
      registerCode: 'Join the raffle',
    },
    links: {
      howToParticipate: 'How to participate',
      weeklyRaffles: 'Weekly raffles',
      directPrizes: 'Direct prizes',
      legalBases: 'Legal bases',
    },
    response: {
      onError: 'There was an error loading your participations',
    },
  },
  pendingScratchesCarousel: {
    title: '',
    indicator: 'Participation',
    helper: 'Swipe the screen to the left or right to see the participations',
    response: {
      onError: 'There was an error loading your pending scratches, try again later...',
      onScratchError: {
        title: 'Error scratching your participation',
        content: "Either your participation is not in the current raffle or doesn't exist on our database.",
        button: 'Close',
      },
    },
    scratchCard: {
      code: 'Code',
      revealed: '',
      unrevealed: {
        title: 'Try your luck',
        subtitle: 'Tap here and find out if you have a prize',
      },
    },
    afterParticipation: {
      banner: {
        notWonPrize: "You didn't win any prize, but you still can participate in the raffles",
        wonPrize: {
          title: 'Congrats!',
          subtitle: 'You have won 1 {{prizeName}}',
        },
      },
      content: 'In addition, enroll with this participation in the weekly raffle. This week we raffle:',
      afterRegister: 'Your code {{codeNumber}} has been registered succesfully in the raffle: ',
      button: 'Confirm raffle participation',
      footer: {
        beforeAssociation:
          'If you prefer, you can register with this participation in another weekly raffle. You will only have to access My participations and click on Join the raffle for the draws the week you choose',
        paragraph1:
          '*Participating in the weekly raffle, you also will participate in a big final raffle of {{finalRaffle}}',
      },
    },
  },
  pendingScratchesCard: {
    header: 'You have',
    scratchesQuantity: '{{scratchesNumber}}\nPENDING {{scratch}}',
    noScratches: 'You have no pending partipations',
    button: "I'm going to try my luck",
    scratch: 'PARTICIPATION',
    scratches: 'PARTICIPATIONS',
    response: {
      onError: 'There was an error loading your pending scratches',
    },
    notLoggedIn: 'Log in to see how many participations you have.',
  },
  registerCodeForRaffle: {
    emptyParticipations: 'You have no participations unscratched...',
    withoutCodeTitle: 'Register your code',
    withCodeTitle: 'Weekly raffle',
    subtitle: 'Do you have a paper participation?',
    paragraph1: 'Register your code here and you could participate in the {{raffleType}}*.\nThis week, we raffle:',
    withCodeParagraph1: 'You can participate with this code ({{code}}) in the {{raffleType}}.\nThis week, we raffle:',
    successReegisterText:
      'Your code ({{code}}) has been registered successfully and now you participate in the raffle of',
    input: {
      label: 'Code',
      placeholder: 'Type your code',
    },
    buttonOptions: {
      registerCode: 'Register participatiion in the raffle',
      confirmRegister: 'Confirm register in the raffle',
      whereIsScratch: 'Where can I find my code?',
      backToParticipations: 'Go back to my participations',
    },
    alerts: {
      register: {
        closeButton: 'Close',
        onRequestFailed: {
          title: 'There was an error',
          content: "We can't register your code by now, try later.",
        },
        codeDoesNotExist: {
          title: 'Your code is incorrect',
          content: "We can't register because doesn't exist in the current raffle or doesn't in our database",
        },
        onSuccess: {
          title: 'Your code was registered correctly!',
          content: 'You already are participating in our raffles.',
        },
      },
    },
    winModal: {
      congratsTitle: 'CONGRATS!',
      youWin: 'You win 1',
      footer: {
        paragraph1: 'You will receive your coupon in your email. Go to your nearest store to redeem the prize.',
        paragraph2:
          'You also have your winning coupon available in the coupon book of our app. Log in and identify yourself in your nearest store to redeem it.',
      },
    },
    response: {
      onSuccess: {
        subtitleText:
          'Your code {{codeNumber}} has been associated succesfully and now you are participating in the raffle* of:',
      },
    },
  },
  rgpdForm: {
    title: 'Raffle participation',
    subtitle:
      'In order to manage your participation in the raffles you must provide us with your details and accept the terms of participation.',
    inputs: {
      dni: {
        label: 'DNI/NIE/CIF',
        placeholder: 'My document',
      },
      phone: {
        label: 'Phone',
        placeholder: 'My phone',
      },
      island: {
        label: 'Select an island',
        placeholder: 'Islands',
      },
      checkbox: {
        terms:
          'Corvane, as the data controller, will process your personal data in order to manage your participation in the raffle, contact the winners, deliver the prizes and comply with its tax obligations. You can exercise your rights of access, rectification, erasure, objection, restriction of processing and data portability, as explained in our Privacy policy.',
      },
    },
    buttons: {
      sendForm: 'Accept',
    },
    response: {
      onSuccess: {
        title: 'RGPD succesfully completed!',
        content: 'You are register in our RGPD. Now try register your code again!',
        button: 'Close',
      },
      onError: {
        title: 'Oops! Something went wrong :(',
        content: 'Your register was not sent correctly, try again later!',
        button: 'Close',
      },
    },
  },
  whereIsScratchModal: {
    title: 'Where to find your participation code',
    paragraph1:
      'Look for your participation code at the end of your purchase ticket. You will have as many codes as participations you have obtained.',
    acceptButton: 'Accept',
  },
  raffleFooter: {
    text: '*Participating in the {{raffleType}}, you also will participate in a big final raffle of ',
  },
  scratchesList: {
    title: 'My participations',
    listTitle: 'Accumulated participations',
    emptyParticipations: 'No participations available',
    emptyFilteredParticipations: 'There is no participations associated to this filter',
    selectLabel: 'Filter',
    cardTexts: {
      main: {
        redeemed: 'Participation redeemed',
        unredeemed: 'Prize unredeemed',
        withoutPrize: 'Participation without prize',
      },
      subtitle: {
        inRaffle: 'Associated to raffle',
        notInRaffle: 'Not associated to raffle yet',
      },
      infoProps: {
        code: 'Code',
        date: 'Participation date',
        monthlyRaffle: 'Weekly raffle',
        finalRaffle: 'Final raffle',
        inFinalRaffle: 'Currently participating in the final raffle',
      },
      notInRaffleInfo: 'You can participate in our weekly and final raffle.',
      button: {
        associateToRafffle: 'Associate to raffle',
      },
    },
    filters: {
      allParticipations: 'All my participations',
      redeemedPrize: 'Participations with redeemed prize',
      unredeemedPrize: 'Participations with unredeemed prize',
      inRaffle: 'Participations associated to raffle',
      notInRaffle: 'Participations not associated to raffle',
      withoutPrize: 'Participation without prize',
    },
  },
} as const;
