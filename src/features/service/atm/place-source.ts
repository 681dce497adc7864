import { Coordinates } from '@/device/position';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SelectOption } from '@/kit/fields/select/core-select';

/** A branch or a cash machine. */
export interface Place {
  readonly at: Coordinates;
  readonly title: string;
  /** Where it is and whose. */
  readonly lines: readonly string[];
  /** Data of 'ionicons/icons'. */
  readonly icon: string;
  readonly rows?: readonly DetailRow[];
  readonly phone?: string;
  readonly email?: string;
}

export interface PlaceSearch {
  /** What the user typed; empty for the places around. */
  readonly text: string;
  /** Unknown when the phone does not say where it is and the source has no place to begin with. */
  readonly around?: Coordinates;
  readonly option: SelectOption | null;
}

export interface FoundPlaces {
  /** Where the search went out from. Nothing when nobody knows the place that was typed. */
  readonly center?: Coordinates;
  readonly places: readonly Place[];
}

/** Where a finder has its places from, and what it calls them. */
export abstract class PlaceSource {
  /** Text keys. */
  abstract readonly placeholder: string;
  abstract readonly optionLabel: string;
  abstract readonly noPosition: string;
  /** Leads to a place. */
  abstract readonly way: string;
  /** What the user narrows the search with, and what it begins with. */
  abstract readonly options: readonly SelectOption[];
  abstract readonly option: SelectOption | null;
  /** The phone is to say exactly where it is. */
  abstract readonly precise: boolean;
  /** Where to look when it does not say so. */
  readonly around?: Coordinates;

  /** How close the map is at the start and for another option. */
  abstract zoomOf(option: SelectOption | null, isStart: boolean): number | undefined;
  abstract search(search: PlaceSearch): Promise<FoundPlaces>;
}

export function coordinates(latitude: unknown, longitude: unknown): Coordinates | undefined {
  const [lat, lng] = [latitude, longitude].map((degrees) => parseFloat(`${degrees ?? ''}`)) as [
    number,
    number,
  ];
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { latitude: lat, longitude: lng } : undefined;
}
