export {
  CheckBoxItem,
  Input,
  TextInputLayoutDatePickerItem,
  TextInputLayoutItem,
  TextInputLayoutPickerItem,
  TextInputLayoutPickerItemPhone,
  TextInputLayoutProvinceItem,
  TextInputLayoutShopItem,
  TextInputSimple,
} from '@/ui/forms';
export { AsyncImage } from './AsyncImage';
export { Breadcrumb, Step } from './Breadcrumb';
export { Button } from './Button';
export { Card } from './Card';
export { CardCheckoutItem } from './CardCheckoutItem';
export { CardContainer } from './CardContainer';
export { CardItem } from './CardItem';
export { CardSection } from './CardSection';
export { FloatingButton } from './FloatingButton';
export { FloatingCloseButton } from './FloatingCloseButton';
export { FullScreenModalHeader } from './FullScreenModalHeader';
export { Header } from './Header';
export { HeaderSubtitle } from './HeaderSubtitle';
export { Link } from './Link';
export { LinkLegal } from './LinkLegal';
export { LinkLegalBySeparator } from './LinkLegalBySeparator';
export { Loading } from './Loading';
export { NoData } from './NoData';
export { PaddingContainer } from './PaddingContainer';
export { ScreenContainer } from './ScreenContainer';
export { ScreenHeader } from './ScreenHeader';
export { SimpleCheckbox } from './SimpleCheckbox';
export { SingleAlert } from './SingleAlert';
export { Spinner } from './Spinner';
export { TextReplacedBySeparator } from './TextReplacedBySeparator';
export { TitleMyAccount } from './TitleMyAccount';
export { VemoAccordion } from './VemoAccordion';
export { ButtonType, VemoButton } from './VemoButton';
export { VemoCarousel } from './VemoCarousel';
export { VemoModal } from './VemoModal';
export { VemoSelect } from './VemoSelect';
export { VemoSpacer } from './VemoSpacer';
export { VemoText } from './VemoText';
