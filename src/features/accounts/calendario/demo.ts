import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    CALENDARIO_PARAMETRI ~/calendario/parametri calendario-parametri
GET    APPUNTAMENTI_PARAMETRI ~/calendario/(appuntamenti|notifiche) appuntamenti-parametri
POST   APPUNTAMENTO_NEW ~/calendario/appuntamenti appuntamenti-new sent
PUT    APPUNTAMENTO_MODIFICA ~/calendario/appuntamenti/(.+) riscontro
DELETE CALENDARIO_ELIMINA ~/calendario/(appuntamenti|notifiche)/(.+) riscontro
`,
  answer: async (request, answer, visit) => {
    if (!/\/calendario\/(appuntamenti|notifiche)\b/.test(request.url)) return undefined;
    const { calendarAnswer } = await import('./demo-calendar');
    return calendarAnswer(request, answer, visit);
  },
};
