import type { Plugin } from "vite";

/** The formats of the build settings; those that are not listed may be any text. */
const forms: Record<string, [form: RegExp, words: string]> = {
  VITE_CHANNEL: [
    /^(web|taptap|zr|zoru_save|pvq|tw|baidu\w*|wx|qq|tt)$/,
    "one of web, taptap, zr, zoru_save, pvq, tw, baidu, wx, qq and tt",
  ],
  VITE_GAME_SERVER: [/^https?:\/\/[^\s/]+$/, 'an address without a path, such as "https://game.example.com"'],
  VITE_UPDATE_SERVER: [/^https:\/\/\S+\/$/, 'an address that begins with "https://" and ends with "/"'],
  VITE_TEST_ACCOUNT: [/^[1-9]\d{0,5}$/, "a number of up to six digits"],
  VITE_TEST_PAYMENT: [/^(true|false)$/, "true or false"],
  VITE_REAL_NAME: [/^(true|false)$/, "true or false"],
  VITE_STAND_IN: [/^(true|false)$/, "true or false"],
};

/** Returns what is wrong with the settings, in a sentence; null when they are valid. */
export function findFault(settings: Record<string, unknown>): string | null {
  for (const [name, [form, words]] of Object.entries(forms)) {
    const value = settings[name];
    if (value && !form.test(String(value))) return `${name} is "${value}"; it must be ${words}.`;
  }
  return null;
}

/** Refuses to build a game that could not read its settings. */
export function checkedSettings(): Plugin {
  return {
    name: "checked-settings",
    configResolved({ env }) {
      const fault = findFault(env);
      if (!fault) return;
      // Thrown, the sentence would be buried in the bundler's call stack.
      console.error(fault);
      process.exit(1);
    },
  };
}
