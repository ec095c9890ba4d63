export { CmsScreen } from './cms/CmsScreen';
