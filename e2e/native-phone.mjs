// A mocked phone for the built app with its phone adapters: Capacitor's real bridge, the plug-ins' methods as their
// native sources declare them, and mocked responses.
import { readFileSync, readdirSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';
import { root } from '../scripts/packages.mjs';

const packages = `${root}/node_modules`;

/** By phone: its bridge, and patterns that find a plug-in's name and methods in its native sources. */
const PHONES = {
  android: {
    bridge: '@capacitor/android/capacitor/src/main/assets/native-bridge.js',
    sources: /\.(java|kt)$/,
    plugin: /^@CapacitorPlugin(?:\(\s*name = "(?<name>\w+)")?[^]*?\bclass (?<type>\w+)/m,
    method: /^ *@PluginMethod\b(?<returns>.*)[^]*?\b(?:void|fun) (?<name>\w+)\(/gm,
  },
  ios: {
    bridge: '@capacitor/ios/Sources/Capacitor/assets/native-bridge.js',
    sources: /\.(swift|m)$/,
    plugin: /(?:jsName = |CAP_PLUGIN\(\w+, )"(?<name>\w+)"/,
    method: /(?:name: "|CAP_PLUGIN_METHOD\()(?<name>\w+)"?, (?:returnType: )?CAPPluginReturn(?<returns>\w+)/g,
  },
};

/** Methods that both phones add to every plug-in. */
const COMMON = [
  { name: 'addListener' },
  { name: 'removeListener' },
  ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({
    name,
    rtype: 'promise',
  })),
];

/** The installed plug-ins, in the form in which a phone announces them to the app. */
function installedPlugins({ sources, plugin, method }) {
  const { dependencies } = JSON.parse(readFileSync(`${root}/package.json`, 'utf8'));
  return Object.keys(dependencies)
    .filter((name) => name.startsWith('@cap'))
    .flatMap((name) =>
      readdirSync(`${packages}/${name}`, { recursive: true }).map((file) => `${packages}/${name}/${file}`),
    )
    .filter((file) => sources.test(file))
    .flatMap((file) => {
      const text = readFileSync(file, 'utf8');
      const found = plugin.exec(text)?.groups;
      if (!found) return [];
      const methods = [...text.matchAll(method)].map(({ groups: { name, returns } }) => ({
        name,
        rtype: /callback|none/i.exec(returns)?.[0].toLowerCase() ?? 'promise',
      }));
      return { name: found.name ?? found.type, methods: [...COMMON, ...methods] };
    });
}

/** Runs in the page before the app starts. */
function connect(kind, PluginHeaders) {
  const send = async (call) => {
    const answer = await globalThis.askPhone(call);
    if (answer) globalThis.Capacitor.fromNative(answer);
  };
  globalThis.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {}, PluginHeaders };
  if (kind === 'android') {
    globalThis.androidBridge = { postMessage: (text) => void send(JSON.parse(text)) };
  } else {
    globalThis.webkit = { messageHandlers: { bridge: { postMessage: (call) => void send(call) } } };
  }
  // The oldest supported web views lack these functions.
  delete URL.canParse;
  delete URL.parse;
  delete Object.groupBy;
  delete Promise.withResolvers;
  delete AbortSignal.any;
}

/** Error for a mocked method to throw: the plug-in's call is rejected with this message and code. */
const refusal = (message, code) => Object.assign(new Error(message), { code });

/** Replaces the phone's HTTP client. Runs in the page, where the mocked bank responds. */
async function request({ url, method, headers, data }) {
  const answer = await fetch(url, { method, headers, body: data });
  const text = await answer.text();
  const isJson = answer.headers.get('content-type')?.includes('json');
  return {
    status: answer.status,
    headers: Object.fromEntries(answer.headers),
    data: isJson ? JSON.parse(text) : text,
  };
}

/** Polls until `look` returns a value, and resolves with that. `what` describes it in the error message. */
export async function until(what, look) {
  for (const end = Date.now() + 30_000; Date.now() < end; await pause(20)) {
    const found = look();
    if (found) return found;
  }
  throw new Error(`Timed out waiting until ${what}`);
}

/**
 * A mocked phone whose stored data survives a reload of the page. `library`: responses of the smart OTP library by
 * operation; without them the phone has no such library.
 */
export function nativePhone(kind, library) {
  const calls = [];
  const listeners = {};
  const kept = {};
  const folders = new Set();
  let page;
  let isRegistered = false;

  const phone = {
    /** Message and code of the error with which the next fingerprint check fails; undefined if it succeeds. */
    finger: undefined,
    /** Folder and name of each document stored on the phone. */
    files: new Set(),
    /** Events delivered once the app adds a listener, such as the one that has started the app. */
    waiting: {},
    /** Connects a page to the phone. Pass it as `prepare` to the function that opens the page. */
    async attach(opened) {
      page = opened;
      const plugins = installedPlugins(PHONES[kind]);
      if (library) plugins.push({ name: 'SmartOtp', methods: [{ name: 'call', rtype: 'promise' }] });
      const bridge = readFileSync(`${packages}/${PHONES[kind].bridge}`, 'utf8');
      await page.exposeFunction('askPhone', answer);
      await page.addInitScript({
        content: `(${connect})('${kind}', ${JSON.stringify(plugins)});\n${bridge}`,
      });
    },
    /** Waits until the app calls a plug-in's method, and resolves with the call's options. */
    async asked(method, fits = () => true) {
      const call = () => calls.find(([name, options]) => name === method && fits(options));
      return (await until(`${method} is called`, call))[1];
    },
    /** Presses Android's back button. */
    back: () =>
      page.evaluate(
        (isHeard) => (isHeard ? globalThis.Capacitor.triggerEvent('backbutton', 'document') : history.back()),
        !!listeners['App.backButton'],
      ),
  };

  /** Mocked methods of the plug-ins. Any other method succeeds without a result. */
  const native = {
    'App.getInfo': () => ({ version: '4.152.0' }),
    'CapacitorHttp.request': (options) => page.evaluate(request, options),
    'DeviceSecurityDetect.isJailBreakOrRooted': () => ({ value: false }),
    'FileOpener.open': ({ filePath }) => {
      if (!phone.files.has(filePath.replace('file:///', ''))) throw refusal('File not found', '9');
    },
    'Filesystem.mkdir': ({ directory, path }) => {
      const folder = `${directory}/${path}`;
      if (folders.has(folder)) throw refusal('Directory already exists', 'OS-PLUG-FILE-0010');
      folders.add(folder);
    },
    'Filesystem.readdir': ({ directory, path }) => {
      const folder = `${directory}/${path}`;
      if (!folders.has(folder)) throw refusal('There is no such file', 'OS-PLUG-FILE-0013');
      const inside = [...folders].filter((other) => other.startsWith(`${folder}/`));
      return { files: inside.map((other) => ({ name: other.slice(folder.length + 1) })) };
    },
    'Filesystem.rmdir': ({ directory, path }) => {
      const inside = [...phone.files].filter((file) => file.startsWith(`${directory}/${path}/`));
      if (!inside.length) throw refusal('Directory does not exist', 'OS-PLUG-FILE-0008');
      inside.forEach((file) => phone.files.delete(file));
    },
    'Filesystem.writeFile': ({ directory, path }) => {
      phone.files.add(`${directory}/${path}`);
      return { uri: `file:///${directory}/${path}` };
    },
    'NativeBiometric.deleteData': ({ key }) => void delete kept[key],
    'NativeBiometric.getData': ({ key }) => {
      if (!kept[key] || kept[key].accessControl) throw refusal('No data found');
      return kept[key];
    },
    'NativeBiometric.getSecureData': ({ key }) => {
      if (!kept[key]) throw refusal('No protected data found', '21');
      const { finger } = phone;
      phone.finger = undefined;
      if (finger) throw refusal(...finger);
      return kept[key];
    },
    'NativeBiometric.isAvailable': () => ({ strongBiometryIsAvailable: true, biometryType: 1 }),
    'NativeBiometric.setData': ({ key, value, accessControl }) => void (kept[key] = { value, accessControl }),
    'PushNotifications.createChannel': () => {
      if (kind === 'ios') throw refusal('Not available on iOS', 'UNIMPLEMENTED');
    },
    'PushNotifications.register': () => {
      isRegistered = true;
      void tell('PushNotifications.registration', { value: 'registration-1' });
    },
    'PushNotifications.removeAllDeliveredNotifications': () => {
      if (kind === 'ios' && !isRegistered) throw refusal('The app is not registered');
    },
    'PushNotifications.requestPermissions': () => ({ receive: 'granted' }),
    'SmartOtp.call': ({ operation }) => ({ answer: library[operation] }),
  };

  const tell = (event, data) =>
    page.evaluate(
      (answers) => answers.forEach((one) => globalThis.Capacitor.fromNative(one)),
      listeners[event].map((callbackId) => ({ callbackId, success: true, data })),
    );

  async function answer({ callbackId, pluginId, methodName, options }) {
    if (methodName === 'addListener') {
      const event = `${pluginId}.${options.eventName}`;
      (listeners[event] ??= []).push(callbackId);
      const data = phone.waiting[event];
      delete phone.waiting[event];
      return data && { callbackId, success: true, data };
    }
    const method = `${pluginId}.${methodName}`;
    calls.push([method, options]);
    try {
      return { callbackId, success: true, data: await native[method]?.(options) };
    } catch ({ message, code }) {
      return { callbackId, success: false, error: { message, code } };
    }
  }

  return phone;
}
