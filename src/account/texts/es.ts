import type { Translation } from '@/ui/texts/types';
import type { en } from './en';

type English = Translation<typeof en>;

/** `login.descriptionPassword` has no translation: it is in English in all languages. */
type Spanish = Omit<English, 'login'> & { login: Omit<English['login'], 'descriptionPassword'> };

export const es = {
  accessData: {
    dataUpdated: 'Los datos fueron actualizados correctamente',
  },
  addresses: {
    defaultAddressBoth: 'Dirección predeterminada para facturación y envío',
    defaultAddressBilling: 'Dirección de facturación predeterminada',
    defaultAddressShipping: 'Dirección de envío predeterminada',
    deleteTitle: 'Eliminar dirección',
    deleteMessage: '¿Deseas eliminar esta dirección?',
    emptyList: 'No hay direcciones',
    addAgain: 'Esta dirección se ha eliminado en otro dispositivo. ¿Quieres añadirla otra vez?',
  },
  alerts: {
    emptyList: 'Ahora mismo no hay alertas disponibles.',
    daysAgo: 'hace {{day}} días',
  },
  deleteAccount: {
    done: 'Tu cuenta ha sido eliminada',
  },
  login: {
    createNewAccount: 'Crear una nueva cuenta',
    error: {
      invalidCredentials: 'Las credenciales no son válidas',
      invalidEmailFormat: 'Formato de email no válido',
      invalidPasswordLength: 'La contraseña debe tener al menos 6 caracteres',
    },
    changeUser1: '¿No eres {{value}}? ',
    changeByLink: 'Este enlace abre la cuenta de otro cliente. ¿Quieres salir de la tuya?',
    openedByLink: 'Con este enlace has entrado como {{account}}. Si no eres tú, cierra la sesión.',
    openedUnknownByLink:
      'Con este enlace has entrado, pero no podemos mostrarte de quién es la cuenta. Compruébalo en «Datos de acceso».',
    changeUser2: 'cambia de usuario,',
    description: 'Introduce tu móvil o correo electrónico para iniciar sesión',
    descriptionPasswordEmail: 'Introduce tu contraseña para entrar con tu correo electrónico',
    descriptionPasswordPhone: 'Introduce tu contraseña para entrar con tu móvil',
    descriptionRegister: 'Por favor, introduce tu información para crear una nueva cuenta.',
    dontHaveAccount: 'Si todavía no tienes cuenta de Velmarket ',
    dontHaveAccount2: 'registrarte aqui',
    message: 'Es necesario iniciar sesión para realizar esta operación. ¿Quieres iniciar sesión ahora?',
    sessionExpireTitle: 'Sesión expirada',
    sessionExpireMessage:
      'Tu sesión ha expirado. Por favor, inicia sesión otra vez para continuar usando la aplicación',
    phoneCountry: 'País del teléfono',
    otherOption: 'O usar otra opción',
    loginFromPostalCode: 'O inicia sesión si ya tienes una cuenta de Velmarket',
  },
  logout: {
    message: '¿Está seguro que desea cerrar la sesión?',
    title: 'Cerrar sesión',
  },
  myAccount: {
    accessDataDesc: 'Consulta y modifica tus datos de acceso (email y contraseña)',
    changePassword: 'Para cambiar tu email es necesario que introduzcas nuevamente tu clave de usuario',
    changePasswordSecurity: 'Para activar tu huella es necesario introducir tu contraseña.',
    passwordToSave: 'Introduce tu contraseña para guardar los cambios.',
    vemoBPPlanDesc: 'Gestiona tu tarjeta y consulta tus saldos en cualquier momento',
    myAccessData: 'Tus datos de acceso',
    changePasswordTitle: 'Cambiar de contraseña',
    myAddressesDesc: 'Administra tus direcciones de envío y evita rellenarla cada vez que hagas un pedido',
    myListsDesc:
      'Haz tu compra más fácil creando listas de productos que añadir cuando necesites.\nConsulta las listas {{appName}} creadas para ti',
    myOrdersDesc: 'Consulta la información y el estado de tus pedidos online',
    myPaymentDataDesc:
      'Si has guardado tus DATOS DE PAGO, desde aquí porás visualizar tus tarjetas, eliminarlas o escoger cuál es la principal para realizar tus próximas compras',
    notificationsDesc: 'Gestiona tus suscripciones a comunicaciones comerciales',
    recommend: 'Recomendar',
    replacementCriteriaDesc:
      'Decide como deseas que se sustituyan los artículos que estén fuera de stock de tus compras',
    valueApp: 'Valorar app',
    myAnniversaryScratches: 'Mis participaciones de aniversario',
    myVemitos: 'Mis vemitos',
    securityNotSaved: 'Tus ajustes de seguridad no se han guardado, porque necesitan tu contraseña.',
  },
  notifications: {
    acceptAnalysis:
      'Acepto que mis datos se utilicen para proposito de segmentación y ofrecer promociones personalizadas.',
    acceptBeacons: 'Acepto que mis datos se utilicen con los beacons y ofrecer promociones personalizadas.',
    acceptLocation: 'Acepto que mis datos se utilicen para geolocalizar y ofrecer promociones personalizadas.',
    acceptThirdParty: 'Acepto ceder datos a terceros.',
    acceptWifi: 'Acepto que mis datos se utilicen con la Wifi y ofrecer promociones personalizadas.',
    emptyList: 'No tienes nuevas notificaciones',
    switchNewsletters: 'Acepto recibir comunicaciones comerciales.',
    switchNotifications: 'Deseo recibir notificaciones',
    switchOffers: 'Deseo recibir ofertas',
    notAllowed: 'Tu teléfono no permite las notificaciones de esta app. Puedes permitirlas en los ajustes.',
  },
  onBoarding: {
    title: 'Ticket digital',
    state1: 'Cuando te encuentres en caja, la app se abrirá\n para que puedad mostrar tu QR de\n identificación.',
    state2:
      'Guardarás tu ticket en la app y podrás\n revisarlo cuando quieras o comentarnos tu\n grado de satisfaccón.',
    state3:
      'Y si no tenías tu teléfono en el momento de la\n compra, siempre podrás añadirla escaneando\n un QR impreso en el ticket de papel.',
    textButton: 'Comenzar',
  },
  register: {
    createdMeanwhile: 'Hemos creado tu cuenta {{email}}. ¿Quieres entrar?',
    error: {
      invalidAddress: 'Dirección no válida',
      invalidBirthDate: 'Fecha de nacimiento no válida',
      invalidBirthDateAge: 'Debes tener al menos 18 años para continuar con el registro',
      invalidCity: 'Población no válida',
      invalidDni: 'Dni no válido',
      invalidEmailFormat: 'Correo electrónico no válido',
      invalidName: 'Nombre no válido',
      invalidPasswordCoincidence: 'Las constraseñas no coinciden',
      invalidPhone: 'Teléfono no válido',
      invalidPostalCode: 'Código postal no válido',
      invalidSurname: 'Apellidos no válidos',
      invalidNumber: 'Número no válido',
      noCheckBoxTermsChecked: 'Debes aceptar la Política de Privacidad y las Condiciones de Compra',
      noProvinceSelected: 'Seleccione una provincia',
    },
    legalText:
      'CORVANE, como responsable del tratamiento, tratará los datos personales que nos proporcionas en este formulario con la finalidad de gestionar tu registro, tramitar tus compras online y, si lo aceptas, enviarte comunicaciones comerciales sobre nuestros productos, ofertas y promociones. La base jurídica para el tratamiento de tus datos es tu consentimiento, que puedes retirar en cualquier momento. Tus datos no se cederán a terceros, salvo que la ley nos obligue. Tienes derecho a acceder a tus datos, rectificarlos y suprimirlos, así como a oponerte a su tratamiento, en los términos previstos en el Reglamento General de Protección de Datos, de acuerdo con la información ampliada en nuestra',
  },
  rememberPassword: {
    alertMessage: 'Revisar el correo',
    instructions: 'Escribe tu correo electrónico para recuperar la clave.',
    title: 'Revisa el correo',
    message: 'Te hemos enviado un correo a ',
    message2: '. Sigue las instrucciones para recuperar tu contraseña.',
    clickEmail: 'Haz click en el botón del correo para iniciar sesión directamente',
    writeCode1: 'O bien escribe el',
    writeCode2: ' código ',
    writeCode3: 'a continuación',
    receiveCode: 'Si no has recibido el correo',
    receiveNewCode: 'para recibir otro nuevo',
    passwordAlreadyRequested:
      'La contraseña ya fue solicitada. Debe esperar 24 horas para poder solicitarla otra vez. Gracias',
    successTitle: 'Gracias',
    successMessage:
      'Le hemos enviado las instrucciones a seguir para recuperar su contraseña en el correo que nos ha proporcionado. ¡¡Gracias!!',
  },
  savedForm: {
    changedElsewhere: 'Cambiado en otro dispositivo',
    replace: 'Guardado entretanto: {{saved}}\n\n¿Quieres sustituirlo por tus cambios?',
  },
  touchID: {
    authenticationRequired: 'Autenticación requerida',
    LAErrorAuthenticationFailed: '¡Vaya! no hemos podido verificar tu acceso, intentalo otra vez',
    LAErrorUserCancel: 'El usuario ha cancelado la autenticación; por ejemplo, ha pulsado Cancelar en el diálogo.',
    LAErrorUserFallback: 'Se ha cancelado la autenticación porque el usuario ha preferido introducir la contraseña.',
    LAErrorSystemCancel: 'El sistema ha cancelado la autenticación; por ejemplo, se ha abierto otra aplicación.',
    LAErrorPasscodeNotSet: 'No se ha podido iniciar la autenticación porque el dispositivo no tiene código de acceso.',
    LAErrorTouchIDNotAvailable:
      'No se ha podido iniciar la autenticación porque Touch ID no está disponible en el dispositivo.',
    LAErrorTouchIDNotEnrolled:
      'No se ha podido iniciar la autenticación porque no hay ninguna huella registrada en el dispositivo.',
    RCTTouchIDUnknownError: 'La autenticación ha fallado por un motivo desconocido.',
    RCTTouchIDNotSupported: 'El dispositivo ha desactivado el Touch ID por motivos de seguridad.',
    touchSensor: 'Toca el sensor',
    touchSensorError: 'No hemos podido detectar tu huella',
  },
  pinCode: {
    verifyYourIdentity: 'Verifica tu identidad',
    sentCodePhone: 'Te hemos enviado un código a tu teléfono ',
    smsCode: 'Código SMS',
    enterReceivedCode: 'Introduce el código recibido',
    receivedYourSmsCode: 'Si no has recibido tu código SMS',
    receivedYourSmsCode2: 'solicita uno nuevo aquí',
    receiveANewCode: 'para recibir otro nuevo',
  },
  consentModal: {
    alwaysActive: 'Siempre activas',
    settings: 'Configuración',
    privacyText: 'Declaro que he leído y acepto la #@Política de Privacidad@#\u00a0 de la app de Velmarket.',
  },
} as const satisfies Spanish;
