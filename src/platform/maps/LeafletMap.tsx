import { type LocationEvent, type Map, circleMarker, control, latLngBounds, map, tileLayer } from 'leaflet';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { settings } from '@/platform/settings';
import { Colors } from '@/ui/theme/colors';
import { LeafletMarker } from './LeafletMarker';
import { leafletStyles } from './leafletStyles';
import { MOVE_DURATION } from './duration';
import type { MapProps, Region } from './types';
import { useSyncMapRegion } from './useMapRegion';

const tileUrl = settings.MAP_TILES || `${settings.BASE_URL}map/{z}/{x}/{y}`;

/**
 * Tells Leaflet the current size of the map's container. Behind another scene, the container has no size: Leaflet then
 * keeps the last one.
 */
function updateSize(leaflet: Map) {
  if (leaflet.getContainer().clientWidth > 0) leaflet.invalidateSize();
}

function showRegion(leaflet: Map, { latitude, longitude, latitudeDelta, longitudeDelta }: Region) {
  // The map's container may have just become smaller.
  updateSize(leaflet);
  const bounds = latLngBounds(
    [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
    [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
  );
  leaflet.setView([latitude, longitude], leaflet.getBoundsZoom(bounds));
}

function getVisibleRegion(leaflet: Map): Region {
  const { lat: latitude, lng: longitude } = leaflet.getCenter();
  const bounds = leaflet.getBounds();
  return {
    latitude,
    longitude,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

const customerStyle = { radius: 8, weight: 3, color: Colors.white, fillColor: '#1A73E8', fillOpacity: 1 };

/** Shows a dot at the customer's position, and moves it with the customer. Returns a function that removes it. */
function showCustomerPosition(leaflet: Map): () => void {
  const dot = circleMarker([0, 0], { ...customerStyle, interactive: false });
  const move = ({ latlng }: LocationEvent) => void dot.setLatLng(latlng).addTo(leaflet);
  leaflet.on('locationfound', move).locate({ watch: true });
  return () => {
    leaflet.off('locationfound', move).stopLocate();
    dot.remove();
  };
}

/** Shows the copyright notice that the provider of the map images demands. */
function showAttribution(leaflet: Map) {
  if (!settings.MAP_ATTRIBUTION) return;
  const notice = control.attribution({ position: 'bottomleft', prefix: false });
  notice.addAttribution(settings.MAP_ATTRIBUTION).addTo(leaflet);
  // The app stays open when the customer presses a link.
  for (const link of notice.getContainer()?.querySelectorAll('a') ?? []) link.target = '_blank';
}

/** Renders a map with Leaflet. Calls `onLoadFailed` if a map image can't be loaded before any other has appeared. */
export function LeafletMap({ onLoadFailed, ...props }: MapProps & { onLoadFailed: () => void }) {
  const { region, camera, markers, showsCustomer } = props;
  const frame = useRef<HTMLDivElement>(null);
  const [leaflet, setLeaflet] = useState<Map>();
  const reportMove = useSyncMapRegion(props, (next) => leaflet && showRegion(leaflet, next));
  const onMoved = useEffectEvent((moved: Map) => reportMove(getVisibleRegion(moved)));
  const onFailed = useEffectEvent(onLoadFailed);
  const showInitialRegion = useEffectEvent((created: Map) => showRegion(created, region));

  useEffect(() => {
    if (!frame.current) return undefined;
    const created = map(frame.current, {
      attributionControl: false,
      trackResize: false,
      zoomControl: false,
      zoomSnap: 0,
    });
    showInitialRegion(created);
    setLeaflet(created);
    const tiles = tileLayer(tileUrl, { maxNativeZoom: 18, maxZoom: 21 }).on('tileerror', () => onFailed());
    tiles.once('tileload', () => tiles.off('tileerror'));
    showAttribution(created);
    created.addLayer(tiles).on('moveend', () => onMoved(created));
    const resizeObserver = new ResizeObserver(() => updateSize(created));
    resizeObserver.observe(frame.current);
    return () => {
      resizeObserver.disconnect();
      created.remove();
    };
  }, []);

  useEffect(() => {
    if (!leaflet || !camera) return;
    const { center, zoom } = camera;
    // A map that was created behind another scene has no size yet. An animation would fail.
    const animate = leaflet.getSize().x > 0;
    leaflet.flyTo([center.latitude, center.longitude], zoom, { animate, duration: MOVE_DURATION / 1000 });
  }, [camera, leaflet]);

  useEffect(() => (showsCustomer && leaflet ? showCustomerPosition(leaflet) : undefined), [leaflet, showsCustomer]);

  return (
    <>
      <style>{leafletStyles}</style>
      <div ref={frame} style={{ flex: 1 }} />
      {leaflet && markers.map((marker) => <LeafletMarker key={marker.id} map={leaflet} {...marker} />)}
    </>
  );
}
