import { mergeApplicationConfig } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from '../../src/app.config';
import { AppRoot } from '../../src/app-root';
import { provideDevice } from '../../src/device/provide-device';
import { LoginServices } from '../../src/kastrel-auth/login/login-services';
import { SessionTimeoutService } from '../../src/kastrel-auth/session/session-timeout-service';
import { RootContext } from '../../src/kastrel-core/root-context';
import { GlobalServices } from '../../src/kastrel-core/session/global-services';
import { applyPrelogin } from '../../src/kastrel-core/session/prelogin-settings';
import { Tokens } from '../../src/kastrel-domain-model/auth/tokens';
import { BaseApi } from '../../src/kastrel-core/http/base-api';

void provideDevice()
  .then((providers) => bootstrapApplication(AppRoot, mergeApplicationConfig(appConfig, { providers })))
  .then((app) => {
    const get = <T>(t: abstract new (...a: never[]) => T) => app.injector.get(t as never) as T;
    Object.assign(globalThis, {
      t: { login: get(LoginServices), timer: get(SessionTimeoutService), root: get(RootContext), global: get(GlobalServices), tokens: get(Tokens), api: get(BaseApi), applyPrelogin },
    });
  });
