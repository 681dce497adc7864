import type { VideoPerson, VideoStart } from '@/device/video-support';
import type { ProfiloUtente } from '@/core/session/types';

export interface VideoConfiguration {
  readonly appId?: string;
  /** "production"; any other value stands for the test environment. */
  readonly environment?: string;
  /** Field with the call in the notification that an iPhone receives. */
  readonly notificationField?: string;
}

/** Reads operators from a text such as "alias:name,alias:name". The list is empty if the bank has no such text. */
function operatorsOf(text: string, profileImageUrl: string): readonly VideoPerson[] {
  return text.split(',').flatMap((one) => {
    const [userAlias, firstName] = one.split(':');
    return userAlias && firstName ? { userAlias, firstName, lastName: '', profileImageUrl } : [];
  });
}

/** Settings for the library for video calls. Throws if the bank's configuration or the profile is incomplete. */
export function videoStart(
  { appId, environment, notificationField }: VideoConfiguration,
  customer: ProfiloUtente['datiUtente'] | undefined,
  operators: string,
  iconAddress: string,
): VideoStart {
  const name = customer?.datiPersonali.descrizione;
  if (!customer || name == null) throw new Error('The profile contains no customer name');
  if (!appId || !environment) throw new Error('The configuration of the video support is incomplete');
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
