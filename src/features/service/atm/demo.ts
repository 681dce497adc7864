import type { Coordinates } from '@/device/position';
import type { DemoPart } from '@/demo/demo-part';

/** A place in the demo's files: its distance east and north of the search's centre, in kilometres. */
interface Around {
  readonly east: number;
  readonly north: number;
}

interface Town {
  readonly name: string;
  readonly lat: string;
  readonly lon: string;
}

const MILAN: Coordinates = { latitude: 45.4642, longitude: 9.19 };
const KM_PER_DEGREE = 111;

const distance = ({ east, north }: Around) => Math.round(Math.hypot(east, north) * 10) / 10;

const near = ({ latitude, longitude }: Coordinates, { east, north, ...place }: Around) => ({
  ...place,
  latitude: latitude + north / KM_PER_DEGREE,
  longitude: longitude + east / (KM_PER_DEGREE * Math.cos((latitude * Math.PI) / 180)),
});

export const demo: DemoPart = {
  answers: [
    { method: 'GET', url: /branches\.kastrel\.example/, mock: 'filiali' },
    { method: 'GET', url: /places\.kastrel\.example/, mock: 'luoghi' },
    { method: 'GET', url: /\/ricercaatm\//, mock: 'sportelli' },
  ],
  device: { position: MILAN },
  answer: async ({ url, params }, answer, { read }) => {
    const townsNamed = async (text: string) =>
      ((await read('luoghi')) as readonly Town[]).filter(({ name }) =>
        text.toLowerCase().includes(name.toLowerCase()),
      );
    if (url.includes('places.kastrel.example')) {
      return townsNamed(params.get('q') ?? '');
    }
    if (url.includes('branches.kastrel.example')) {
      const address = params.get('address') ?? '';
      const [latitude, longitude] = address.split(',').map(Number);
      const [town] = await townsNamed(address);
      const center = latitude && longitude ? { latitude, longitude } : MILAN;
      const at = town ? { latitude: Number(town.lat), longitude: Number(town.lon) } : center;
      return {
        result: (answer as readonly Around[]).map((one) => ({ ...near(at, one), distance: distance(one) })),
        locationlat: at.latitude,
        locationlng: at.longitude,
      };
    }
    if (url.includes('/ricercaatm/')) {
      const given = { latitude: Number(params.get('latitude')), longitude: Number(params.get('longitude')) };
      return (answer as readonly Around[])
        .filter((one) => distance(one) <= Number(params.get('radius')))
        .map((one) => ({ 'kastrel.hb.ws.ricercaatm.atm': near(given.latitude ? given : MILAN, one) }));
    }
    return undefined;
  },
};
