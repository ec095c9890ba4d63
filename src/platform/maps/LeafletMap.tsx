import { type LocationEvent, type Map, circleMarker, latLngBounds, map, tileLayer } from 'leaflet';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { settings } from '@/platform/settings';
import { Colors } from '@/ui/theme/colors';
import { LeafletMarker } from './LeafletMarker';
import { leafletLook } from './leafletLook';
import { GLIDE } from './motion';
import type { MapProps, Region } from './types';
import { useMoves } from './useMoves';

const pictures = settings.MAP_TILES || `${settings.BASE_URL}map/{z}/{x}/{y}`;

/** Beneath another scene it has no room: it keeps the size that it had. */
function fit(drawn: Map) {
  if (drawn.getContainer().clientWidth > 0) drawn.invalidateSize();
}

function show(drawn: Map, { latitude, longitude, latitudeDelta, longitudeDelta }: Region) {
  // Its place may just have become smaller.
  fit(drawn);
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
  const { region, camera, markers, showsCustomer } = props;
  const frame = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState<Map>();
  const tellMove = useMoves(props, (next) => drawn && show(drawn, next));
  const onMoved = useEffectEvent((moved: Map) => tellMove(shownBy(moved)));
  const onFailed = useEffectEvent(onLost);
  const open = useEffectEvent((opened: Map) => show(opened, region));

  useEffect(() => {
    if (!frame.current) return undefined;
    const opened = map(frame.current, {
      attributionControl: false,
      trackResize: false,
      zoomControl: false,
      zoomSnap: 0,
    });
    open(opened);
    setDrawn(opened);
    const ground = tileLayer(pictures, { maxNativeZoom: 18, maxZoom: 21 }).on('tileerror', () => onFailed());
    ground.once('tileload', () => ground.off('tileerror'));
    opened.addLayer(ground).on('moveend', () => onMoved(opened));
    const size = new ResizeObserver(() => fit(opened));
    size.observe(frame.current);
    return () => {
      size.disconnect();
      opened.remove();
    };
  }, []);

  useEffect(() => {
    if (!drawn || !camera) return;
    const { center, zoom } = camera;
    // A map that opened beneath another scene never had a size, and there is no way to fly without one.
    const animate = drawn.getSize().x > 0;
    drawn.flyTo([center.latitude, center.longitude], zoom, { animate, duration: GLIDE / 1000 });
  }, [camera, drawn]);

  useEffect(() => (showsCustomer && drawn ? followCustomer(drawn) : undefined), [drawn, showsCustomer]);

  return (
    <>
      <style>{leafletLook}</style>
      <div ref={frame} style={{ flex: 1 }} />
      {drawn && markers.map((marker) => <LeafletMarker key={marker.id} map={drawn} {...marker} />)}
    </>
  );
}
