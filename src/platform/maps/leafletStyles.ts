import { systemFont } from '@/ui/kit/systemFont';

/** The part of Leaflet's style sheet that the app needs. Importing the package's file would load it at the start. */
export const leafletStyles = `
.leaflet-container { isolation: isolate; overflow: hidden; background: #f2f2f2; touch-action: none; -webkit-tap-highlight-color: transparent }
.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, .leaflet-marker-icon, .leaflet-pane > svg {
  position: absolute; left: 0; top: 0;
}
.leaflet-tile, .leaflet-marker-icon { user-select: none; -webkit-user-drag: none }
.leaflet-tile { visibility: hidden }
.leaflet-tile-loaded { visibility: inherit }
/* Slightly larger tiles hide the gaps between them while zooming. */
.leaflet-tile { width: 256.5px !important; height: 256.5px !important }
.leaflet-tile-pane { z-index: 200 }
.leaflet-overlay-pane { z-index: 400; pointer-events: none }
.leaflet-marker-pane { z-index: 600 }
.leaflet-zoom-animated { transform-origin: 0 0 }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1) }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none }
.leaflet-tooltip-pane { z-index: 650 }
.leaflet-tooltip {
  position: absolute; margin-top: -6px; padding: 6px; border-radius: 5px; background: #fff; color: #333;
  box-shadow: 0 1px 4px rgba(0, 0, 0, 0.35); font: 600 0.875rem ${systemFont}; text-align: center;
  white-space: pre-line; pointer-events: none;
}
.leaflet-tooltip::before {
  position: absolute; bottom: -12px; left: 50%; margin-left: -6px;
  border: 6px solid transparent; border-top-color: #fff; content: "";
}
.leaflet-bottom { position: absolute; z-index: 1000; bottom: 0; pointer-events: none }
.leaflet-control-attribution {
  padding: 2px 5px; background: rgba(255, 255, 255, 0.8); color: #333; font: 0.75rem ${systemFont}; pointer-events: auto;
}
.leaflet-control-attribution a { color: inherit }
.leaflet-grab { cursor: grab }
.leaflet-interactive { cursor: pointer }
`;
