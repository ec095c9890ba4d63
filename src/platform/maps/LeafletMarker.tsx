import { type Map, type Marker, icon, marker } from 'leaflet';
import { useEffect, useEffectEvent, useState } from 'react';
import type { ImageURISource } from 'react-native';
import type { Position } from '@/platform/location/types';
import { GLIDE } from './motion';
import type { MapMarker } from './types';

/** Takes a marker to another place, until what it returns is called. */
function glide(drawn: Marker, { latitude, longitude }: Position): () => void {
  const from = drawn.getLatLng();
  if (from.lat === latitude && from.lng === longitude) return () => undefined;
  const start = performance.now();
  const move = (time: number) => {
    const share = Math.min(Math.max((time - start) / GLIDE, 0), 1);
    drawn.setLatLng([from.lat + (latitude - from.lat) * share, from.lng + (longitude - from.lng) * share]);
    if (share < 1) frame = requestAnimationFrame(move);
  };
  let frame = requestAnimationFrame(move);
  return () => cancelAnimationFrame(frame);
}

function wordsOf({ text, width }: NonNullable<MapMarker['callout']>): HTMLElement {
  const words = document.createElement('div');
  words.textContent = text;
  words.style.width = `${width}px`;
  return words;
}

function draw({ name, picture, position: { latitude, longitude }, onPress }: MapMarker): Marker {
  const { uri = '', width = 0, height = 0 } = picture as ImageURISource;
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

/** Draws nothing itself: the map does. */
export function LeafletMarker({ map, ...props }: MapMarker & { map: Map }) {
  const { position, callout, onPress } = props;
  const [drawn] = useState(() => draw(props));
  const press = useEffectEvent(() => onPress?.());

  useEffect(() => {
    drawn
      .on('click', () => press())
      .on('keypress', ({ originalEvent: { key } }) => {
        if (key === 'Enter' || key === ' ') press();
      });
    drawn.addTo(map);
    return () => void drawn.off('click keypress').remove();
  }, [drawn, map]);

  const { latitude, longitude } = position;
  useEffect(() => glide(drawn, { latitude, longitude }), [drawn, latitude, longitude]);

  const { text, width = 0 } = callout ?? {};
  useEffect(() => {
    if (text) drawn.bindTooltip(wordsOf({ text, width }), { direction: 'top', permanent: true });
    return () => void drawn.unbindTooltip();
  }, [drawn, text, width]);

  return null;
}
