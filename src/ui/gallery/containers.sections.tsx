/*
 * Supplies the gallery with examples of frames, headers, overlays and saved payment cards. Most
 * are static elements that Section draws in place. Overlays would cover the page, so a small
 * helper shows a button first and creates the overlay after a press. It hands the overlay a close
 * function, and calling that function removes the overlay again.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { localAssets } from '@/ui/assets';
import {
  Card,
  CardCheckoutItem,
  CardContainer,
  CardItem,
  CardSection,
  FullScreenModalHeader,
  Header,
  Loading,
  PaddingContainer,
  ScreenContainer,
  SingleAlert,
  VemoButton,
  VemoModal,
  VemoSpacer,
  VemoText,
} from '@/ui/kit';
import { CloseIcon } from '@/ui/kit/icons';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { GallerySection } from './Section';

/**
 * Long enough to wrap, so it shows the inner spacing of the frames and modals, and what a header
 * does with a title that is too long for it.
 */
const LONG = 'Presenta este código en caja para sumar los puntos de tu compra y canjear tus cupones.';
/**
 * Fills the handlers of headers and cards that are shown in place. The overlays must not use it
 * for closing: they need the close function from Opener, or they would stay open.
 */
const noop = () => {};

/** Button that opens a modal example. */
function Opener({ children }: { children: (close: () => void) => ReactNode }) {
  // Starts closed, so that opening the gallery does not put all overlays on the screen at once.
  // Each Opener has its own flag.
  const [isOpen, setIsOpen] = useState(false);
  // The child is a function, not an element, so that it can receive close and is called only while
  // isOpen is true. Closing therefore unmounts the overlay instead of hiding it, and the next
  // press mounts a new one with fresh state. This is also why the modals below can set isModalOpen
  // permanently: their presence in the tree is what opens and closes them.
  return (
    <>
      <VemoButton buttonText={strings('button.show')} onPress={() => setIsOpen(true)} type="outlined" />
      {isOpen && children(() => setIsOpen(false))}
    </>
  );
}

/**
 * Receives the close function of Opener as onEnd. Once that sets isOpen to false, Opener stops
 * rendering this element, and the loading view goes with it.
 */
function FullScreenLoading({ onEnd }: { onEnd: () => void }) {
  setTimeout(onEnd, 2000);
  return <Loading fullScreen transparent />;
}

/**
 * An example without a height takes the height of its content; the ScreenContainer example is
 * given a fixed 120 points. The overlays connect close to every way out that they offer: the first
 * modal to onClose and its button, the full-screen one to onClose and the action of its header,
 * the alert to its callback. When adding an overlay, pass close to each such prop. The saved cards
 * cover missing data as well: CardCheckoutItem gets an empty name, and CardItem an item with no
 * last4.
 */
export const sections: GallerySection[] = [
  {
    title: 'Frames',
    examples: [
      {
        caption: 'CardContainer',
        element: (
          <CardContainer>
            <VemoText fontWeight="600">{strings('title.myCoupons')}</VemoText>
            <VemoText>{LONG}</VemoText>
          </CardContainer>
        ),
      },
      {
        caption: 'CardContainer, in a row',
        element: (
          <CardContainer alignItems="center" flexDirection="row" justifyContent="space-between">
            <VemoText>{strings('title.myCoupons')}</VemoText>
            <VemoText color={Colors.primary}>3</VemoText>
          </CardContainer>
        ),
      },
      {
        caption: 'Card, with two of CardSection',
        element: (
          <View style={{ marginLeft: -5 }}>
            <Card>
              <CardSection>
                <VemoText>{strings('title.home')}</VemoText>
              </CardSection>
              <CardSection>
                <VemoText>{strings('title.news')}</VemoText>
              </CardSection>
            </Card>
          </View>
        ),
      },
      {
        caption: 'ScreenContainer, with a PaddingContainer',
        height: 120,
        element: (
          <ScreenContainer backgroundColor={Colors.lightGreenRaffle}>
            <PaddingContainer containerStyles={{ backgroundColor: Colors.white }} paddingVertical={12}>
              <VemoText>{LONG}</VemoText>
            </PaddingContainer>
          </ScreenContainer>
        ),
      },
    ],
  },
  {
    title: 'Headers',
    examples: [
      {
        caption: 'Header, everything shown',
        element: (
          <Header
            image={localAssets.imgLogo}
            imageBack={localAssets.icBack}
            imageLogout={localAssets.icMore}
            rightButtonCallback={noop}
            showBackButton
            showHeaderImage
            showRightButton
            showShadow
          />
        ),
      },
      {
        caption: 'Header, title alone',
        element: <Header backgroundColor={Colors.graySoft} title={strings('title.myCoupons')} />,
      },
      {
        caption: 'FullScreenModalHeader',
        element: <FullScreenModalHeader action={noop} headerTitle={strings('title.myCoupons')} icon={<CloseIcon />} />,
      },
      {
        caption: 'FullScreenModalHeader, long',
        element: <FullScreenModalHeader action={noop} headerTitle={LONG} icon={<CloseIcon />} />,
      },
    ],
  },
  {
    title: 'Over the screen',
    examples: [
      {
        caption: 'VemoModal',
        element: (
          <Opener>
            {(close) => (
              <VemoModal isModalOpen onClose={close}>
                <VemoText center>{LONG}</VemoText>
                <VemoSpacer />
                <VemoButton buttonText={strings('button.close')} onPress={close} />
              </VemoModal>
            )}
          </Opener>
        ),
      },
      {
        caption: 'VemoModal, full screen',
        element: (
          <Opener>
            {(close) => (
              <VemoModal fullScreenModal isModalOpen onClose={close} presentationStyle="pageSheet">
                <View style={{ padding: Style.PADDING }}>
                  <FullScreenModalHeader action={close} headerTitle={strings('title.myCoupons')} icon={<CloseIcon />} />
                  <VemoText>{LONG}</VemoText>
                </View>
              </VemoModal>
            )}
          </Opener>
        ),
      },
      {
        caption: 'Loading, full screen for two seconds',
        element: <Opener>{(close) => <FullScreenLoading onEnd={close} />}</Opener>,
      },
      {
        caption: 'SingleAlert',
        element: (
          <Opener>
            {(close) => (
              <SingleAlert
                buttonOK={strings('button.ok')}
                callback={close}
                message={LONG}
                title={strings('title.warning')}
              />
            )}
          </Opener>
        ),
      },
    ],
  },
  {
    title: 'Saved cards',
    examples: [
      {
        caption: 'CardCheckoutItem: with a name, without, long',
        element: (
          <>
            <CardCheckoutItem item={{ type: 'visa', name: 'Mi tarjeta', last4: '4242' }} onPress={noop} />
            <CardCheckoutItem item={{ type: 'mastercard', name: '', last4: '1881' }} onPress={noop} />
            <CardCheckoutItem
              item={{ type: 'visa', name: 'Tarjeta de la compra semanal de la familia', last4: '0005' }}
              onPress={noop}
            />
          </>
        ),
      },
      {
        caption: 'CardItem',
        element: (
          <>
            <CardItem item={{ type: 'visa', name: 'Mi tarjeta', last4: '4242' }} onPress={noop} />
            <CardItem item={{ type: 'mastercard', name: 'Sin número' }} onPress={noop} />
          </>
        ),
      },
    ],
  },
];
