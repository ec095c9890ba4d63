import type { BrowserContext, Page } from 'playwright-core';

type Light = { brightness?: number; blur?: number };

/** What the page's script has for the test. */
type WithCamera = typeof window & { hold: (picture: string | null, light: Light) => Promise<void> };

/** Gives a phone a camera that films what the test holds before it. */
export async function giveCamera(context: BrowserContext): Promise<void> {
  await context.grantPermissions(['camera']);
  await context.addInitScript(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    const paper = canvas.getContext('2d');
    if (!paper) return;
    let held: OffscreenCanvas | undefined;
    setInterval(() => {
      paper.fillStyle = '#8a8478';
      paper.fillRect(0, 0, canvas.width, canvas.height);
      // At an angle, as a hand holds it.
      paper.setTransform(1, 0.06, -0.06, 1, canvas.width / 2, canvas.height / 2);
      if (held) paper.drawImage(held, -held.width / 2, -held.height / 2);
      paper.resetTransform();
    }, 200);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(5);
    (window as unknown as WithCamera).hold = async (picture, { brightness = 1, blur = 0 }) => {
      held = undefined;
      if (!picture) return;
      const code = await createImageBitmap(await (await fetch(picture)).blob());
      const lit = new OffscreenCanvas(code.width, code.height);
      const light = lit.getContext('2d');
      if (!light) return;
      light.filter = `brightness(${brightness}) blur(${blur}px)`;
      light.drawImage(code, 0, 0);
      held = lit;
    };
  });
}

/** Holds a picture before the camera, in good light or in bad, or nothing. */
export async function holdBefore(page: Page, picture: Buffer | null, light: Light = {}): Promise<void> {
  const address = picture && `data:image/png;base64,${picture.toString('base64')}`;
  await page.evaluate(([held, how]) => (window as unknown as WithCamera).hold(held, how), [address, light] as const);
}
