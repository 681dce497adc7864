// A mocked phone for the browser adapters: fingerprint sensor, push notifications and smart OTP library.
export const PIN = '24680';
export const SMS_CODE = '4711';
export const accountOf = (customer) => `KST/LDAP/${customer.slice(0, 5)}/HOMEBANKING-${customer}`;

/** Use it as `prepare` of `openLogin`. `state` is the phone's initial data, which survives a reload of the page. */
export const withPhone = (state) => (page) =>
  page.addInitScript(
    ([initial, smsCode]) => {
      const key = 'phone-of-the-test';
      const phone = JSON.parse(localStorage.getItem(key) ?? JSON.stringify({ kept: {}, ...initial }));
      const save = () => localStorage.setItem(key, JSON.stringify(phone));
      const refuse = (resultCode, more) => {
        throw JSON.stringify({ resultCode, ...more });
      };
      const done = JSON.stringify({ resultCode: 'SUCCESS', transactionData: 'a' });
      const library = {
        setUrlAndKey: () => undefined,
        registerDeviceToken: () => 'OK',
        isSCOtpActiveOnDevice: (account) => phone.account === account,
        getActivationQRCode: (_, code) => (code === smsCode ? done : refuse('WRONG_OTP')),
        activateDevice: (account, pin) => {
          Object.assign(phone, { account, pin });
          return done;
        },
        disableSCOtpFromDevice: () => {
          delete phone.account;
          return 'OK';
        },
        getPendingOperationAndMessage: () => phone.waiting ?? refuse('NO_PENDING_OPERATIONS'),
        getOTPAndMessage: () => phone.waiting ?? refuse('INVALID_QR_CODE'),
        getOTPWithMessageCheck: (_, pin, message) => {
          if (message !== phone.waiting) refuse('WRONG_DATA');
          return pin === phone.pin ? '654321' : refuse('DECRYPTION_ERROR', { otp: '000000' });
        },
        getOtp: (_, pin) => (pin === phone.pin ? '654321' : refuse('DECRYPTION_ERROR')),
        confirmChangePin: () => done,
        closeOperation: (_, isConfirmed) => (isConfirmed ? done : refuse('OPERATION_CANCELED_BY_USER')),
      };
      phone.calls = [];
      globalThis.phone = phone;
      globalThis.kastrelDevice = {
        biometrics: {
          sensor: phone.sensor,
          get refusal() {
            return phone.refusal;
          },
          kept: new Proxy(phone.kept, {
            set: (kept, name, text) => {
              kept[name] = text;
              save();
              return true;
            },
            deleteProperty: (kept, name) => {
              delete kept[name];
              save();
              return true;
            },
          }),
        },
        push: { permission: phone.permission ?? 'granted', id: 'registration-1' },
        smartOtp: (operation, ...values) => {
          phone.calls.push([operation, ...values]);
          const answer = library[operation](...values);
          save();
          return answer;
        },
      };
    },
    [state, SMS_CODE],
  );

/** Calls of one operation of the smart OTP library, with their arguments. */
export const callsOf = (page, name) =>
  page.evaluate((wanted) => globalThis.phone.calls.filter(([operation]) => operation === wanted), name);

export const notify = (page, waiting) =>
  page.evaluate((message) => {
    globalThis.phone.waiting = message;
    globalThis.kastrelDevice.push.receive();
  }, waiting);
