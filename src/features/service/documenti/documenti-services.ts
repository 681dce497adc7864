import { Injectable, inject } from '@angular/core';
import { decodeBase64 } from '@/device/base64';
import type { ServerDate } from '@/core/formats/dates';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';
import type { ExcludedAccount } from './linked-accounts';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/documentale`;

export interface ParametriDocumenti {
  readonly flagAbilitazioneComunicazioni?: boolean;
  readonly flagAbilitazioneDocumenti?: boolean;
  /** Codes of the kinds of documents. */
  readonly tabVisibili?: readonly string[] | null;
  readonly comunicazioniInfoNumeroultimecomunicazioni?: number;
  /** "RAPPORTO" searches a single account, "NDG" all accounts of the customer. */
  readonly comunicazioniInfoTipoEstrazioni?: readonly string[] | null;
  readonly comunicazioniInfoDataIniziale?: ServerDate;
  readonly comunicazioniInfoDataFinale?: ServerDate;
  readonly firmaBioDataIniziale?: ServerDate;
  readonly firmaBioDataFinale?: ServerDate;
  readonly comunicazioniInfoLegamiCollRapporti?: readonly string[] | null;
  readonly firmaBioLegamiCollRapporti?: readonly string[] | null;
  readonly rapportiCartaContoDaEscludere?: readonly ExcludedAccount[] | null;
}

export interface ArchiveItem {
  readonly id: string;
  readonly dataRiferimento?: ServerDate;
  readonly codiceCategoria?: number | string | null;
  /** Null if the bank doesn't record whether the document was read. */
  readonly letto?: boolean | null;
  readonly numeroRapporto?: string | null;
  readonly descrizione?: string | null;
}

interface ArchiveQuery {
  readonly dataIniziale: string | null;
  readonly dataFinale: string | null;
  /** If missing, all accounts of the customer are searched. */
  readonly codiceRapporto?: number;
}

export interface CommunicationQuery extends ArchiveQuery {
  readonly soloNonLette: boolean;
  /** Only the latest communications, whatever the period. */
  readonly ultimeXComunicazioni: boolean;
  readonly numeroUltimeXComunicazioni?: number;
}

export interface DocumentQuery extends ArchiveQuery {
  readonly tipologia: string;
}

/** Communications from the bank, and documents that the customer has signed. */
@Injectable({ providedIn: 'root' })
export class DocumentiServices {
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<ParametriDocumenti> {
    return this.rest.doGet(`${PATH}/parametri`);
  }

  getComunicazioni(query: CommunicationQuery): Promise<readonly ArchiveItem[]> {
    return onlyList(this.rest.doGet(`${PATH}/comunicazioni`, { ...query }));
  }

  getDocumenti(query: DocumentQuery): Promise<readonly ArchiveItem[]> {
    return onlyList(this.rest.doGet(`${PATH}/documenti`, { ...query }));
  }

  /** The server sends a PDF, or its Base64 text. */
  async downloadDocumento(id: string, tipologia: string): Promise<ArrayBuffer> {
    const address = `${PATH}/comunicazionipertipologia/${encodeURIComponent(id)}`;
    const content = await this.rest.readDocument(address, { tipologia });
    const text = (end?: number) => new TextDecoder().decode(content.slice(0, end));
    return text(1024).includes('%PDF') ? content : decodeBase64(text()).buffer;
  }
}
