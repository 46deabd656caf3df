import type { AppShell } from "../host/AppShell.ts";

/** The app around the game, in native builds. */
export let shell: AppShell;

export function setShell(next: AppShell) {
  shell = next;
}

type AndroidClass = "AppActivity" | "GooglePayManager" | "TolvoManage";

const text = "Ljava/lang/String;";

/** Takes texts and answers nothing, which is what most methods do. */
export const callAndroid = (className: AndroidClass, method: string, ...args: string[]) =>
  call("Android", className, method, `(${text.repeat(args.length)})V`, args);

/** Answers a text; empty on other systems. */
export const askAndroid = (method: string, ...args: string[]) =>
  String(call("Android", "AppActivity", method, `(${text.repeat(args.length)})${text}`, args) ?? "");

/** Answers whether the shell could do it. */
export const tryAndroid = (method: string, ...args: string[]) =>
  call("Android", "AppActivity", method, `(${text.repeat(args.length)})Z`, args) === true;

/** The shell declares this one without the text that it takes. */
export const reportCreateRole = () => call("Android", "AppActivity", "reportCreateRole", `()${text}`, ["newuser"]);

/** The method's colons count its arguments: `callIos("joinQQGroup:key:", group, key)`. */
export const callIos = (method: string, ...args: string[]) => call("iOS", "AppController", method, "", args);

/** Each system has classes that the other lacks. */
function call(system: AppShell["system"], className: string, method: string, signature: string, args: string[]) {
  return shell.system === system ? shell.call(className, method, signature, args) : undefined;
}
