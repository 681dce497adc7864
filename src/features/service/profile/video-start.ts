import type { VideoPerson, VideoStart } from '@/device/video-support';
import type { ProfiloUtente } from '@/core/session/types';

export interface VideoConfiguration {
  readonly appId?: string;
  /** "production", or any other one for trials. */
  readonly environment?: string;
  /** Where a call stands in the notification that an iPhone gets. */
  readonly notificationField?: string;
}

/** "alias:name,alias:name", as the bank's texts have them; a key without a text names nobody. */
function operatorsOf(text: string, profileImageUrl: string): readonly VideoPerson[] {
  return text.split(',').flatMap((one) => {
    const [userAlias, firstName] = one.split(':');
    return userAlias && firstName ? { userAlias, firstName, lastName: '', profileImageUrl } : [];
  });
}

/** What the library for video calls wants to know. Throws when the bank or the profile leaves something out. */
export function videoStart(
  { appId, environment, notificationField }: VideoConfiguration,
  customer: ProfiloUtente['datiUtente'] | undefined,
  operators: string,
  iconAddress: string,
): VideoStart {
  const name = customer?.datiPersonali.descrizione;
  if (!customer || name == null) throw new Error('The profile does not name the customer');
  if (!appId || !environment) throw new Error('The configuration of the video support is not complete');
  const [firstName = '', ...others] = name.split(' ');
  return {
    setup: {
      environment: environment === 'production' ? 'production' : 'sandbox',
      appId,
      logEnabled: true,
      iosConfig: {
        callkit: { enabled: true, appIconName: 'logo_transparent', ringtoneSoundName: 'custom_ringtone.mp3' },
        fakeCapturerFileName: 'sample',
        voipNotificationKeyPath: notificationField ?? 'extra.data',
      },
      androidConfig: {
        callEnabled: true,
        fileSharingEnabled: false,
        chatEnabled: true,
        screenSharingEnabled: true,
        whiteboardEnabled: false,
      },
    },
    customer: { userAlias: customer.codiceUtente, firstName, lastName: others.join(' ') },
    operators: operatorsOf(operators, iconAddress),
    userDetailsFormat: '${firstName}',
  };
}
