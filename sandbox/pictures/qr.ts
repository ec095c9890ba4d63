/*
 * Draws a text as a QR code in SVG, with one path for all dark modules.
 */
import { create } from 'qrcode';

export function drawQrCode(text: string): string {
  const { size, data } = create(text, { errorCorrectionLevel: 'M' }).modules;
  const dark = Array.from({ length: size * size }, (_, index) => index).filter((index) => data[index]);
  // Modules are stored row by row: with a `size` of 25, index 27 is column 2, row 1.
  const path = dark.map((index) => `M${index % size} ${Math.floor(index / size)}h1v1h-1z`).join('');
  const frame = `viewBox="-2 -2 ${size + 4} ${size + 4}" width="400" height="400" shape-rendering="crispEdges"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${frame}><rect x="-2" y="-2" width="100%" height="100%" fill="#fff"/><path d="${path}"/></svg>`;
}
