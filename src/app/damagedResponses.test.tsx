import { testDamagedResponses } from '@/api/testDamagedResponses';

testDamagedResponses({
  'opens the home': {
    steps: async () => {},
    sends: [
      'GET /',
      'GET config/version',
      'GET customer/extrainfo',
      'GET config/info',
      'GET customer/modal-alerts',
      'GET home',
      'GET catalog/categories',
      'GET cart',
      'GET shops',
      'GET taquillas',
      'GET corrivela/check/:id',
    ],
  },
});
