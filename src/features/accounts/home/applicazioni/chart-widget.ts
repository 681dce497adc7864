import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { percent, tradnumber } from '@/core/formats/tradnumber';
import { GlobalServices } from '@/core/session/global-services';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';
import { Slide, SlideBox } from '@/kit/elements/slide-box/slide-box';
import { Loadable } from '@/kit/list/loadable';
import { HomeData } from '../home-data';
import type { WidgetKind, WidgetChart } from './widget-charts';
import { WidgetFrame } from './widget-frame';

/** An application that loads figures and draws them as charts. */
@Component({
  selector: 'chart-widget',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KastrelChart, Slide, SlideBox, TranslatePipe, WidgetFrame],
  templateUrl: '../templates/chart-widget.html',
  styleUrl: '../templates/chart-widget.css',
})
export class ChartWidget implements OnInit {
  readonly kind = input.required<WidgetKind>();
  /** Text key. */
  readonly label = input.required<string>();

  private readonly services = inject(ApplicazioniServices);
  private readonly translate = inject(TranslateService);
  private readonly mostraSaldo = inject(GlobalServices).mostraSaldo;

  protected readonly charts = new Loadable(() => this.kind().read(this.services, this.translate));
  protected readonly masked = computed(() => !!this.kind().secret && !this.mostraSaldo());
  protected readonly slim = inject(HomeData).settings()?.posizioneGlobaleSlim;

  protected readonly euro = computed(() => {
    const language = this.translate.currentLang();
    return (value: number) => kstcurrency(value, language);
  });

  ngOnInit(): void {
    void this.charts.load();
  }

  protected legend({ categories, series, shares }: WidgetChart) {
    const colours = KastrelCoreConsts.COLOR_SETS.slices();
    return categories.map((name, index) => {
      const share = this.slim && shares ? `${percent(shares[index], this.translate.currentLang())} · ` : '';
      return {
        name,
        colour: colours[index % colours.length],
        figures: this.masked() ? '******' : share + this.euro()(series[0]!.values[index]!),
      };
    });
  }

  protected total(value: number): string {
    return this.masked() ? '******' : tradnumber(value, this.translate.currentLang());
  }
}
