import { FUNCTION_TABLE } from '../../functions/function-table';
import { InformazioniAutenticazione } from '../authorisation';

/** The second code as the automated voice reads it out: with a leading zero that the server has omitted. */
export function spokenCode(functionName: string, { codiceApplicativo }: InformazioniAutenticazione): string {
  const code = `${codiceApplicativo ?? ''}`;
  return FUNCTION_TABLE[functionName]?.sixDigits && code.length === 5 ? `0${code}` : code;
}
