import { underWay } from '../../sandbox/underWay';
import { open, press, testRoads, type } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testRoads({
  'through the profile': {
    walk: async () => {
      await open(RouteManager.accessData);
      await press(strings('button.save'));
    },
    sends: ['GET customer/info', 'PUT customer/info'],
    findsOut: ['PUT customer/info'],
  },
  'to another password': {
    walk: async () => {
      await open(RouteManager.accessData);
      await type(strings('placeholder.passwordCurrent'), 'velmarket');
      await type(strings('placeholder.passwordNew'), 'Guanche9');
      await type(strings('placeholder.passwordNewRepeat'), 'Guanche9');
      await press(strings('myAccount.changePasswordTitle'));
    },
    sends: ['PUT customer/password'],
    // Whether it was done is tried with the same request, which is refused here, too.
    believes: ['PUT customer/password'],
  },
  'through the preferences': {
    walk: async () => {
      await open(RouteManager.notifications);
      await press(/segmentation/, 'checkbox');
      await press(strings('button.save'));
    },
    sends: ['GET customer/extrainfo', 'PUT customer/extrainfo'],
    findsOut: ['PUT customer/extrainfo'],
  },
  'through the security page': {
    walk: async () => {
      await open(RouteManager.myAccountSecurity);
      await press(/^Recordarme/, 'checkbox');
      await press(strings('button.save'));
      await type(strings('placeholder.password'), 'velmarket');
      await press(strings('button.continue'));
    },
    sends: ['GET customer/security/info', 'GET customer/security', 'PUT customer/security'],
    // The backend doesn't tell what it holds of a device.
    believes: ['PUT customer/security'],
  },
  'through the inbox': {
    walk: async () => {
      await open(RouteManager.alert);
      await press(/^Yogures/);
    },
    sends: ['GET alerts', 'PUT alert/read/:id'],
    findsOut: ['PUT alert/read/:id'],
  },
  'through the notices': {
    walk: async () => {
      underWay.now = { notices: true };
      await open(RouteManager.drawer, { type: 'reset' });
      await press('Lo he leído');
      await open(RouteManager.drawer, { type: 'reset' });
      await press(strings('placeholder.notShowNoticeAgain'), 'checkbox');
      await press('Ver los yogures');
    },
    sends: ['GET customer/modal-alerts', 'POST customer/modal-alert/:id/execute'],
    findsOut: ['POST customer/modal-alert/:id/execute'],
  },
  'through the addresses': {
    walk: async () => {
      await open(RouteManager.addresses);
      await press(/^Modify, /);
      await press(strings('button.save'));
      await press(/^Remove, /);
    },
    sends: ['GET customer/addresses', 'PUT customer/addresses', 'DELETE customer/addresses/:id'],
    findsOut: ['PUT customer/addresses'],
  },
  'into the account': {
    isGuest: true,
    walk: async () => {
      await open(RouteManager.authScene);
      await type(strings('placeholder.email'), 'ana@example.com');
      await type(strings('placeholder.password'), 'velmarket');
    },
    sends: ['POST customer/check', 'POST customer/login'],
    believes: ['POST customer/check', 'POST customer/login'],
  },
});
