import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  afterNextRender,
  effect,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline, removeOutline } from 'ionicons/icons';
import { LayerGroup, Map as LeafletMap, divIcon, layerGroup, map, marker, tileLayer } from 'leaflet';
import { Coordinates } from '@/device/position';
import { APP_CONSTS } from '@/core/app-consts';
import { isDemoMode } from '@/core/utility/utility';
import { CoreIcon, iconImage } from '@/kit/elements/icon/core-icon';

export interface Pin {
  readonly at: Coordinates;
  readonly title: string;
  /** The phone's position, the place that the customer searched for, or a result. Only results can be tapped. */
  readonly kind: 'own' | 'searched' | 'found';
  /** An icon of 'ionicons/icons'. */
  readonly icon?: string;
  readonly tapped?: () => void;
}

export interface MapView {
  readonly at: Coordinates;
  /** The zoom stays as it is by default. */
  readonly zoom?: number;
}

/** The demo loads nothing from the internet: it repeats this drawn tile over the whole map. */
const DEMO_GROUND = 'assets/main/map-ground.svg';
const SIZES = { own: [24, 24], searched: [36, 44], found: [40, 48] } as const;

/** A street map with pins. Buttons passed as content appear in its corner. */
@Component({
  selector: 'place-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The styles must also apply to the elements that the map library creates.
  encapsulation: ViewEncapsulation.None,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <div #ground class="ground" role="region" [attr.aria-label]="'atm.mappa.titolo' | translate"></div>
    <div class="buttons">
      <ng-content />
      <button type="button" [attr.aria-label]="'atm.mappa.ingrandisci' | translate" (click)="map?.zoomIn()">
        <core-icon [icon]="icons.addOutline" />
      </button>
      <button type="button" [attr.aria-label]="'atm.mappa.riduci' | translate" (click)="map?.zoomOut()">
        <core-icon [icon]="icons.removeOutline" />
      </button>
    </div>
  `,
  styleUrl: 'templates/place-map.css',
})
export class PlaceMap {
  readonly pins = input.required<readonly Pin[]>();
  /** The map moves here whenever the value changes. */
  readonly view = input.required<MapView>();

  private readonly settings = inject(APP_CONSTS).ENV.MAPPA;
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly layer: LayerGroup = layerGroup();
  protected readonly icons = { addOutline, removeOutline };
  protected map?: LeafletMap;

  constructor() {
    afterNextRender(() => this.draw());
    effect(() => this.move(this.view()));
    effect(() => this.setPins(this.pins()));
    inject(DestroyRef).onDestroy(() => this.map?.remove());
  }

  private draw(): void {
    const { tasselli, attribuzione } = this.settings;
    const element = this.ground().nativeElement;
    this.map = map(element, { zoomControl: false, scrollWheelZoom: false });
    this.map.attributionControl.setPrefix(false);
    tileLayer(isDemoMode() ? DEMO_GROUND : tasselli, {
      attribution: isDemoMode() ? '' : attribuzione,
      maxZoom: 19,
    }).addTo(this.map);
    this.layer.addTo(this.map);
    this.move(untracked(this.view));
    // The map's height changes with the elements above it.
    const resized = new ResizeObserver(() => this.map?.invalidateSize());
    resized.observe(element);
    this.map.on('unload', () => resized.disconnect());
  }

  private move({ at, zoom }: MapView): void {
    this.map?.setView([at.latitude, at.longitude], zoom ?? this.map.getZoom() ?? 11);
  }

  private setPins(pins: readonly Pin[]): void {
    this.layer.clearLayers();
    for (const { at, title, kind, icon, tapped } of pins) {
      const [width, height] = SIZES[kind];
      const html = document.createElement('i');
      if (icon) html.style.setProperty('--icon', iconImage(icon));
      const pin = marker([at.latitude, at.longitude], {
        title,
        interactive: !!tapped,
        keyboard: !!tapped,
        zIndexOffset: kind === 'found' ? 0 : 10_000,
        icon: divIcon({
          html,
          className: `pin ${kind}`,
          iconSize: [width, height],
          iconAnchor: [width / 2, kind === 'own' ? height / 2 : height],
        }),
      });
      if (tapped) {
        pin.on('click', tapped);
        pin.on('keypress', ({ originalEvent }) => originalEvent.key === 'Enter' && tapped());
      }
      pin.addTo(this.layer);
    }
  }
}
