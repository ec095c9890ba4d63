/*
 * Checks that the reason picker starts with its placeholder, and that missing, malformed or
 * numeric configuration data yields usable rows instead of an exception.
 */
import { strings } from '@/ui/texts';
import { ContactInfoHelper } from './contact.rules';

const first = { value: '', label: strings('placeholder.selectAnOption') };

test.each<[string, unknown, object[]]>([
  ['no reasons', undefined, [first]],
  ['malformed reasons', {}, [first]],
  ['a number for a value, and a gap', [null, { value: 1, label: 'Online' }], [first, { value: '1', label: 'Online' }]],
])('the picker for the reason copes with %s', (_, incidence_options, rows) => {
  expect(ContactInfoHelper.getIncidenceOptions({ incidence_options } as never)).toEqual(rows);
});
