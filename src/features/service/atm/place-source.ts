import { Coordinates } from '@/device/position';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SelectOption } from '@/kit/fields/select/core-select';

/** A branch or a cash machine. */
export interface Place {
  readonly at: Coordinates;
  readonly title: string;
  /** Lines below the title, such as the address and the bank. */
  readonly lines: readonly string[];
  /** An icon of 'ionicons/icons'. */
  readonly icon: string;
  readonly rows?: readonly DetailRow[];
  readonly phone?: string;
  readonly email?: string;
}

export interface PlaceSearch {
  /** Text that the customer typed; empty for a search around `around`. */
  readonly text: string;
  /** Undefined if the phone's position is unknown and the source has no default place. */
  readonly around?: Coordinates;
  readonly option: SelectOption | null;
}

export interface FoundPlaces {
  /** Centre of the search, if it is known. */
  readonly center?: Coordinates;
  readonly places: readonly Place[];
}

/** Searches the places for a `PlaceFinder`, and provides its texts and settings. */
export abstract class PlaceSource {
  /** Text keys. */
  abstract readonly placeholder: string;
  abstract readonly optionLabel: string;
  abstract readonly noPosition: string;
  /** Text key of the button that opens the route. */
  abstract readonly way: string;
  /** Options that narrow the search, and the one selected first. */
  abstract readonly options: readonly SelectOption[];
  abstract readonly option: SelectOption | null;
  /** Whether the phone should measure its exact position. */
  abstract readonly precise: boolean;
  /** Centre of the search if the phone's position is unknown. */
  readonly around?: Coordinates;

  /** Zoom of the map at the start, or after the customer has chosen another option. */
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
