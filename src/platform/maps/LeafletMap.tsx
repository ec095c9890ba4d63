import { type LocationEvent, type Map, circleMarker, icon, latLngBounds, map, marker, tileLayer } from 'leaflet';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { ImageURISource } from 'react-native';
import { settings } from '@/platform/settings';
import { Colors } from '@/ui/theme/colors';
import { leafletLook } from './leafletLook';
import type { MapMarker, MapProps, Region } from './types';
import { useMoves } from './useMoves';

const pictures = settings.MAP_TILES || `${settings.BASE_URL}map/{z}/{x}/{y}`;

function show(drawn: Map, { latitude, longitude, latitudeDelta, longitudeDelta }: Region) {
  // Its place may just have become smaller.
  drawn.invalidateSize();
  const bounds = latLngBounds(
    [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
    [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
  );
  drawn.setView([latitude, longitude], drawn.getBoundsZoom(bounds));
}

function shownBy(drawn: Map): Region {
  const { lat: latitude, lng: longitude } = drawn.getCenter();
  const bounds = drawn.getBounds();
  return {
    latitude,
    longitude,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

function drawMarker({ position, name, picture, onPress }: MapMarker) {
  const { uri = '', width = 0, height = 0 } = picture as ImageURISource;
  const isButton = onPress !== undefined;
  const drawn = marker([position.latitude, position.longitude], {
    alt: name,
    icon: icon({ iconUrl: uri, iconSize: [width, height], iconAnchor: [width / 2, height] }),
    interactive: isButton,
    keyboard: isButton,
    title: name,
  });
  if (!onPress) return drawn;
  return drawn.on('click', onPress).on('keypress', ({ originalEvent: { key } }) => {
    if (key === 'Enter' || key === ' ') onPress();
  });
}

const customerLook = { radius: 8, weight: 3, color: Colors.white, fillColor: '#1A73E8', fillOpacity: 1 };

/** Marks where the customer is, and goes with them, until what it returns is called. */
function followCustomer(drawn: Map): () => void {
  const spot = circleMarker([0, 0], { ...customerLook, interactive: false });
  const move = ({ latlng }: LocationEvent) => void spot.setLatLng(latlng).addTo(drawn);
  drawn.on('locationfound', move).locate({ watch: true });
  return () => {
    drawn.off('locationfound', move).stopLocate();
    spot.remove();
  };
}

/** `onLost` is called when no picture of the map can be had. */
export function LeafletMap({ onLost, ...props }: MapProps & { onLost: () => void }) {
  const { region, markers, showsCustomer } = props;
  const frame = useRef<HTMLDivElement>(null);
  const drawn = useRef<Map>(undefined);
  const tellMove = useMoves(props, (next) => drawn.current && show(drawn.current, next));
  const onMoved = useEffectEvent((moved: Map) => tellMove(shownBy(moved)));
  const onFailed = useEffectEvent(onLost);
  const open = useEffectEvent((opened: Map) => show(opened, region));

  useEffect(() => {
    if (!frame.current) return undefined;
    const opened = map(frame.current, { attributionControl: false, zoomControl: false, zoomSnap: 0 });
    drawn.current = opened;
    open(opened);
    const ground = tileLayer(pictures).on('tileerror', () => onFailed());
    ground.once('tileload', () => ground.off('tileerror'));
    opened.addLayer(ground).on('moveend', () => onMoved(opened));
    const size = new ResizeObserver(() => opened.invalidateSize());
    size.observe(frame.current);
    return () => {
      size.disconnect();
      opened.remove();
    };
  }, []);

  useEffect(() => {
    const { current } = drawn;
    if (!current) return undefined;
    const all = markers.map((one) => drawMarker(one).addTo(current));
    return () => all.forEach((one) => one.remove());
  }, [markers]);

  useEffect(() => (showsCustomer && drawn.current ? followCustomer(drawn.current) : undefined), [showsCustomer]);

  return (
    <>
      <style>{leafletLook}</style>
      <div ref={frame} style={{ flex: 1 }} />
    </>
  );
}
