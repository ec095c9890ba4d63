/*
 * Gallery section that shows `HtmlView` with a small page whose script writes into the page.
 */
import { HtmlView } from '@/platform/webView';
import type { GallerySection } from './Section';

/**
 * Reading `localStorage.length` throws where the page may not use storage, so the text in `reach`
 * tells which of the two cases applies.
 */
const html = `<h3>¿Qué son los Vemitos?</h3>
<p>Los puntos de tu compra. <a href="https://www.velmarket.example/vemitos">Más información</a>.</p>
<p id="reach"></p>
<script>
  try { localStorage.length; document.getElementById('reach').textContent = 'It reaches the storage.'; }
  catch { document.getElementById('reach').textContent = 'It reaches no storage.'; }
</script>`;

export const sections: GallerySection[] = [
  {
    title: 'HtmlView',
    examples: [
      {
        caption: 'a text from the backend',
        height: 190,
        element: <HtmlView html={html} onLinkFailed={() => {}} title="Vemitos" />,
      },
    ],
  },
];
