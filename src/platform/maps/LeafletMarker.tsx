/*
 * Keeps one Leaflet marker in step with React props. The marker is created once and held in state;
 * separate effects then add it to the map, animate its position and bind its callout. Name, image
 * and whether it can be pressed come from the first render, while later renders can change the
 * position, the callout and the press handler.
 */
import { type Map, type Marker, icon, marker } from 'leaflet';
import { useEffect, useEffectEvent, useState } from 'react';
import type { ImageURISource } from 'react-native';
import type { Position } from '@/platform/location/types';
import { MOVE_DURATION } from './duration';
import type { MapMarker } from './types';

/** Animates a marker to another position. Returns a function that stops it. */
function animateMarkerTo(leafletMarker: Marker, { latitude, longitude }: Position): () => void {
  // Starts from where the marker is now, so a new target in the middle of an animation continues
  // without a jump.
  const from = leafletMarker.getLatLng();
  if (from.lat === latitude && from.lng === longitude) return () => undefined;
  const start = performance.now();
  const move = (time: number) => {
    // A frame's time can lie slightly before `start`, hence the lower bound. Halfway through, a
    // move from latitude 10 to 20 shows 15.
    const progress = Math.min(Math.max((time - start) / MOVE_DURATION, 0), 1);
    leafletMarker.setLatLng([
      from.lat + (latitude - from.lat) * progress,
      from.lng + (longitude - from.lng) * progress,
    ]);
    if (progress < 1) frame = requestAnimationFrame(move);
  };
  let frame = requestAnimationFrame(move);
  // `frame` is reassigned on each step, so this cancels the latest request.
  return () => cancelAnimationFrame(frame);
}

function createCallout({ text, width }: NonNullable<MapMarker['callout']>): HTMLElement {
  const element = document.createElement('div');
  // Inserted as plain text: Leaflet would read a string as HTML.
  element.textContent = text;
  element.style.width = `${width}px`;
  return element;
}

function createMarker({ name, image, position: { latitude, longitude }, onPress }: MapMarker): Marker {
  // The anchor puts the middle of the image's lower edge on the position. An image of 40 by 50
  // gets the anchor [20, 50], and its tooltip starts 50 pixels higher, at the upper edge.
  const { uri = '', width = 0, height = 0 } = image as ImageURISource;
  const isButton = onPress !== undefined;
  return marker([latitude, longitude], {
    alt: name,
    icon: icon({
      iconUrl: uri,
      iconSize: [width, height],
      iconAnchor: [width / 2, height],
      tooltipAnchor: [0, -height],
    }),
    interactive: isButton,
    keyboard: isButton,
    title: name,
  });
}

/** Adds a marker to a Leaflet map. Renders nothing itself. */
export function LeafletMarker({ map, ...props }: MapMarker & { map: Map }) {
  const { position, callout, onPress } = props;
  const [leafletMarker] = useState(() => createMarker(props));
  // Reads the latest `onPress`, so a new handler doesn't remove the marker and add it again.
  const press = useEffectEvent(() => onPress?.());

  useEffect(() => {
    leafletMarker
      .on('click', () => press())
      .on('keypress', ({ originalEvent: { key } }) => {
        if (key === 'Enter' || key === ' ') press();
      });
    leafletMarker.addTo(map);
    return () => void leafletMarker.off('click keypress').remove();
  }, [leafletMarker, map]);

  // Depending on the numbers instead of the object keeps an equal position in a new object from
  // restarting the animation.
  const { latitude, longitude } = position;
  useEffect(() => animateMarkerTo(leafletMarker, { latitude, longitude }), [leafletMarker, latitude, longitude]);

  const { text, width = 0 } = callout ?? {};
  // A changed text or width replaces the tooltip. Without a text, none is bound.
  useEffect(() => {
    if (text) leafletMarker.bindTooltip(createCallout({ text, width }), { direction: 'top', permanent: true });
    return () => void leafletMarker.unbindTooltip();
  }, [leafletMarker, text, width]);

  return null;
}
