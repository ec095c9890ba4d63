import type { BrowserContext, Page } from 'playwright-core';

type CameraConditions = { brightness?: number; blur?: number };

/** The page's `window`, with the global that `installFakeCamera` adds. */
type CameraWindow = typeof window & { hold: (image: string | null, light: CameraConditions) => Promise<void> };

/** Replaces the browser's camera by a fake one, which films the image given to `showToCamera`. */
export async function installFakeCamera(context: BrowserContext): Promise<void> {
  await context.grantPermissions(['camera']);
  await context.addInitScript(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    const paper = canvas.getContext('2d');
    if (!paper) return;
    let held: OffscreenCanvas | undefined;
    setInterval(() => {
      paper.fillStyle = '#8a8478';
      paper.fillRect(0, 0, canvas.width, canvas.height);
      // Tilts the image slightly, like a code that is held in a hand.
      paper.setTransform(1, 0.06, -0.06, 1, canvas.width / 2, canvas.height / 2);
      if (held) paper.drawImage(held, -held.width / 2, -held.height / 2);
      paper.resetTransform();
    }, 200);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(5);
    (window as unknown as CameraWindow).hold = async (image, { brightness = 1, blur = 0 }) => {
      held = undefined;
      if (!image) return;
      const code = await createImageBitmap(await (await fetch(image)).blob());
      const lit = new OffscreenCanvas(code.width, code.height);
      const light = lit.getContext('2d');
      if (!light) return;
      light.filter = `brightness(${brightness}) blur(${blur}px)`;
      light.drawImage(code, 0, 0);
      held = lit;
    };
  });
}

/** Holds an image in front of the fake camera; `null` removes it. */
export async function showToCamera(page: Page, image: Buffer | null, light: CameraConditions = {}): Promise<void> {
  const address = image && `data:image/png;base64,${image.toString('base64')}`;
  await page.evaluate(([held, how]) => (window as unknown as CameraWindow).hold(held, how), [address, light] as const);
}
