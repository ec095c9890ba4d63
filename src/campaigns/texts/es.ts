/*
 * Holds the Spanish texts of the campaigns: the anniversary with its scratch cards and raffles,
 * Black Friday, and the invitation of a friend. It is one nested constant without logic, grouped
 * by the screen, card or form that shows the texts. A text is looked up by its dotted path, as
 * usedCodes.test.tsx does with `strings('anniversary.registerOtherScratch')`, so renaming or
 * moving a key breaks every lookup that spells out the old path. The English object supplies only
 * its type, through an import that is erased on compilation, so this module loads no English text
 * at run time.
 */
import type { Translation } from '@/ui/texts/types';
import type { en } from './en';

/**
 * `satisfies` checks the object against the type derived from the English texts without replacing
 * its own type, and `as const` keeps that type readonly, with literal strings. Names in double
 * braces are slots for values, so a translation may move them within the sentence but must keep
 * their spelling. `scratchesQuantity` is built from two slots around a line break: 3 and
 * `PARTICIPACIONES PENDIENTES` give the number on one line and the words below it. Texts such as
 * `raffleFooter.text` end in a space, which separates them from a value placed directly after
 * them; trimming it would join the two.
 */
export const es = {
  anniversary: {
    error: {
      acceptAnniversaryConditions: 'Acepte las condiciones de aniversario 2020',
      ErrorAnniversaryRascaCode: 'El código introducido no es válido',
    },
    addScratch: 'Código registrado con éxito',
    completeYourData: 'Completa tus datos',
    haveAnotherScratch: '¿Tienes otro código?',
    haveScratch: '¿Tienes un código?',
    noActive: 'Aniversario 2020 no está disponible actualmente',
    registerScratch: 'Registrar un código',
    registerOtherScratch: 'Registrar otro código',
    registeredTicket: '¡Código registrado!',
    ticketCode: 'Código',
  },
  blackFriday: {
    buyToys:
      'Compra tus juguetes online, con los mejores descuentos, y recoge el pedido en una de las siguientes tiendas.',
    enterBlackFriday: 'Entrar a Black Friday',
    exitBlackFriday: 'Salir de Black Friday',
    hello: '¡Hola!',
    title: 'Disfruta del nuevo Black Friday que hemos preparado para ti',
    selectShop: 'Selecciona tu tienda:',
  },
  sponsored: {
    sponsorAFriend: 'Apadrina un amigo y consigue un cupón de descuento',
    whoDoYouWantToSponsor: '¿A quién quieres apadrinar?',
    sendAgain: 'Algo falló la última vez: puede que {{email}} ya tenga tu invitación. ¿Quieres enviarla otra vez?',
  },
  anniversaryScratchesScreen: {
    title: 'Aniversario',
    weeklyRaffleText: 'sorteo semanal',
    finalRaffleText: 'sorteo final',
    additionalOptions: {
      title: 'O, selecciona una de las siguientes opciones',
      seeMyScratches: 'Ver mis participaciones',
      havingAPhysicalScratch: 'Y si tienes una participación en papel',
      registerCode: 'Inscribirme en un sorteo',
    },
    links: {
      howToParticipate: 'Cómo participar',
      weeklyRaffles: 'Sorteos semanales',
      directPrizes: 'Premios directos',
      legalBases: 'Bases legales',
    },
    response: {
      onError: 'Hubo un error cargando tus participaciones',
    },
  },
  pendingScratchesCarousel: {
    title: '',
    indicator: 'Participación',
    helper: 'Desliza la pantalla a la izquierda o a la derecha para ver las participaciones',
    response: {
      onError: 'Hubo un error cargando tus participaciones pendientes, intentalo más tarde...',
      onScratchError: {
        title: 'Error rascando tu participación',
        content:
          'La participación que intentas rascar no existe en el sorteo actual o no existe en nuestra base de datos.',
        button: 'Cerrar',
      },
    },
    scratchCard: {
      code: 'Código',
      revealed: '',
      unrevealed: {
        title: 'Prueba tu suerte',
        subtitle: 'Presiona aquí y descubre si tienes premio.',
      },
    },
    afterParticipation: {
      banner: {
        notWonPrize: 'No tienes regalo directo, pero puedes participar en los sorteos',
        wonPrize: {
          title: '¡Enhorabuena!',
          subtitle: 'Has ganado 1 {{prizeName}}',
        },
      },
      content: 'Además, inscríbete con esta participación en el sorteo semanal. Esta semana sorteamos: ',
      afterRegister: 'Tu código {{codeNumber}} ha sido registrado correctamente en el sorteo: ',
      button: 'Confirmar participación en el sorteo',
      footer: {
        beforeAssociation:
          'Si lo prefieres, puedes inscribirte con esta participación en otro sorteo semanal. Solo tendrás que acceder a Mis participaciones y pulsar en Inscribirme en los sorteos la semana que elijas.',
        paragraph1:
          'Participando en el sorteo semanal, también participarás en el gran sorteo final de {{finalRaffle}}',
      },
    },
  },
  pendingScratchesCard: {
    header: 'Tienes',
    scratchesQuantity: '{{scratchesNumber}}\n{{scratch}}',
    noScratches: 'No tienes participaciones pendientes',
    button: 'Voy a probar mi suerte',
    scratch: 'PARTICIPACIÓN PENDIENTE',
    scratches: 'PARTICIPACIONES PENDIENTES',
    response: {
      onError: 'Hubo un error cargando tus participaciones pendientes.',
    },
    notLoggedIn: 'Inicia sesión para conocer cuántas participaciones tienes.',
  },
  registerCodeForRaffle: {
    emptyParticipations: 'No tienes participaciones pendientes...',
    withoutCodeTitle: 'Registrar código de participación',
    withCodeTitle: 'Sorteo semanal',
    subtitle: '¿Tienes un código?',
    paragraph1: 'Regístralo aquí e inscríbete en el sorteo semanal y en el gran sorteo final.\nEsta semana sorteamos:',
    withCodeParagraph1:
      'Puedes inscribirte con el código de esta participación ({{code}}) en el {{raffleType}}.\nEsta semana sorteamos:',
    successReegisterText: 'Tu código ({{code}}) ha sido registrado correctamente y participas en el sorteo de',
    input: {
      label: 'Código',
      placeholder: 'Escribe tu código',
    },
    buttonOptions: {
      registerCode: 'Registrar la participación',
      confirmRegister: 'Confirmar inscripción en el sorteo',
      whereIsScratch: '¿Dónde puedo encontrar el código de mi participación?',
      backToParticipations: 'Volver a mis participaciones',
    },
    alerts: {
      register: {
        closeButton: 'Cerrar',
        onRequestFailed: {
          title: 'Hubo un error registrando tu código',
          content: 'No podemos registrar tu código ahora, intentalo más tarde.',
        },
        codeDoesNotExist: {
          title: 'Tu código no es correcto',
          content:
            'No podemos registrar tu código porque no existe en el sorteo actual o no existe en nuestra base de datos.',
        },
        onSuccess: {
          title: '¡Tu código fue registrado con éxito!',
          content: 'Ya estás participando de nuestro sorteo.',
        },
      },
    },
    winModal: {
      congratsTitle: '¡ENHORABUENA!',
      youWin: 'Ganaste 1',
      footer: {
        paragraph1: 'Recibirás tu cupón por correo electrónico. Ve a tu tienda más cercana para canjear tu premio.',
        paragraph2:
          'También tienes disponible tu cupón premiado en la cuponera de la aplicación. Logueate e identifícate en tu tienda más cercana para canjearlo.',
      },
    },
    response: {
      onSuccess: {
        subtitleText:
          'Tu código {{codeNumber}} ha sido asociado con éxito y ahora estás participando en el sorteo* de:',
      },
    },
  },
  rgpdForm: {
    title: 'Inscripción en el sorteo',
    subtitle:
      'Para poder gestionar tu participación en los sorteos, debes indicarnos tus datos y aceptar los términos de participación.',
    inputs: {
      dni: {
        label: 'DNI*',
        placeholder: 'DNI',
      },
      phone: {
        label: 'Móvil*',
        placeholder: '600000000',
      },
      island: {
        label: 'Selecciona una isla',
        placeholder: 'Islas',
      },
      checkbox: {
        terms:
          'Corvane, como responsable del tratamiento, tratará tus datos personales para gestionar tu participación en el sorteo, contactar con los ganadores, entregar los premios y cumplir con sus obligaciones fiscales. Puedes ejercer tus derechos de acceso, rectificación, supresión, oposición, limitación del tratamiento y portabilidad de los datos, tal y como se explica en nuestra Política de privacidad.',
      },
    },
    buttons: {
      sendForm: 'Aceptar',
    },
    response: {
      onSuccess: {
        title: '¡RGPD completado con éxito!',
        content: 'Acabas de registrarte en nuestro rgpd. Intenta registrar tu código nuevamente!',
        button: 'Cerrar',
      },
      onError: {
        title: 'Ups! Algo salió mal :(',
        content: 'Tu formulario no se ha enviado correctamente, intentalo más tarde.',
        button: 'Cerrar',
      },
    },
  },
  whereIsScratchModal: {
    title: 'Dónde encontrar tu código de participación',
    paragraph1:
      'Busca tu código de participación al final de tu ticket de compra. Tendrás tantos códigos como participaciones hayas obtenido.',
    acceptButton: 'Aceptar',
  },
  raffleFooter: {
    text: 'Inscribiéndote en el {{raffleType}} también estarás inscrito en el gran sorteo final de ',
  },
  scratchesList: {
    title: 'Mis participaciones',
    listTitle: 'Participaciones acumuladas',
    emptyParticipations: 'No tienes códigos registrados',
    emptyFilteredParticipations: 'No hay participaciones asociadas a este filtro',
    selectLabel: 'Filtrar',
    cardTexts: {
      main: {
        redeemed: 'Premio canjeado',
        unredeemed: 'Premio no canjeado',
        withoutPrize: 'Participación sin premio',
      },
      subtitle: {
        inRaffle: 'Asociado a sorte',
        notInRaffle: 'Sin asociar a sorteo',
      },
      infoProps: {
        code: 'Código',
        date: 'Fecha de participación',
        monthlyRaffle: 'Sorteo semanal',
        finalRaffle: 'Sorteo final',
        inFinalRaffle: 'Participando en el sorteo final',
      },
      notInRaffleInfo: 'Puedes participar en el sorteo semanal y en el gran sorteo final.',
      button: {
        associateToRafffle: 'Asociar a sorteo',
      },
    },
    filters: {
      allParticipations: 'Todas mis participaciones',
      redeemedPrize: 'Participaciones con premio canjeado',
      unredeemedPrize: 'Participaciones con premio sin canjear',
      inRaffle: 'Participaciones inscritas en el sorteo',
      notInRaffle: 'Participaciones no inscritas en el sorteo',
      withoutPrize: 'Participaciones sin premio',
    },
  },
} as const satisfies Translation<typeof en>;
