// A phone below the built app, down to its adapters: Capacitor's own bridge, the plug-ins as their sources declare
// them, and a native side that the tests play.
import { readFileSync, readdirSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';
import { root } from '../scripts/packages.mjs';

const packages = `${root}/node_modules`;

/** By phone: its bridge, and how the sources of a plug-in name it and its methods. */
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

/** What both phones add to every plug-in. */
const COMMON = [
  { name: 'addListener' },
  { name: 'removeListener' },
  ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({
    name,
    rtype: 'promise',
  })),
];

/** The plug-ins that are installed, as a phone tells the app of them. */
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

/** In the page, before everything else. */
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
  // The oldest web views that the app runs in have none of these.
  delete URL.canParse;
  delete URL.parse;
  delete Object.groupBy;
  delete Promise.withResolvers;
  delete AbortSignal.any;
}

/** Thrown by an answer, it is what the plug-in rejects with. */
const refusal = (message, code) => Object.assign(new Error(message), { code });

/** In the page, which the bank of the test answers: what the phone's own client does. */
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

/** Waits for something on the phone's side, and resolves with it. */
export async function until(what, look) {
  for (const end = Date.now() + 30_000; Date.now() < end; await pause(20)) {
    const found = look();
    if (found) return found;
  }
  throw new Error(`Never so: ${what}`);
}

/**
 * What the phone keeps lasts when the page is loaded again. `library` is what that of the smart OTP answers, by the
 * name of the operation; without it the phone has none.
 */
export function nativePhone(kind, library) {
  const calls = [];
  const listeners = {};
  const kept = {};
  const folders = new Set();
  let page;
  let isRegistered = false;

  const phone = {
    /** What comes of the next finger, in place of what it unlocks: the plug-in's words and its code. */
    finger: undefined,
    /** Folder and name of each document that lies on the phone. */
    files: new Set(),
    /** Events that wait for their listener, as one does that has started the app. */
    waiting: {},
    /** For `prepare` of whatever opens a page. */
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
    /** What the app gives a plug-in's method, once it calls it. */
    async asked(method, fits = () => true) {
      const call = () => calls.find(([name, options]) => name === method && fits(options));
      return (await until(`${method} is called`, call))[1];
    },
    /** The button below the screen of an Android phone. */
    back: () =>
      page.evaluate(
        (isHeard) => (isHeard ? globalThis.Capacitor.triggerEvent('backbutton', 'document') : history.back()),
        !!listeners['App.backButton'],
      ),
  };

  /** What the plug-ins' methods answer. Any other one does it with nothing. */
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
