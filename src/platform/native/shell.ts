import type { AppShell } from "../host/AppShell.ts";

/** The app around the game, in native builds. */
export let shell: AppShell;

export function setShell(next: AppShell) {
  shell = next;
}

type AndroidClass = "AppActivity" | "GooglePayManager" | "TolvoManage";

const text = "Ljava/lang/String;";

/** Calls a method that takes strings and returns nothing, as most do. */
export const callAndroid = (className: AndroidClass, method: string, ...args: string[]) =>
  call("Android", className, method, `(${text.repeat(args.length)})V`, args);

/** Calls a method that returns a string; empty on other systems. */
export const askAndroid = (method: string, ...args: string[]) =>
  String(call("Android", "AppActivity", method, `(${text.repeat(args.length)})${text}`, args) ?? "");

/** Calls a method that returns whether it succeeded. */
export const tryAndroid = (method: string, ...args: string[]) =>
  call("Android", "AppActivity", method, `(${text.repeat(args.length)})Z`, args) === true;

/** The shell's signature for this method omits its string argument. */
export const reportCreateRole = () => call("Android", "AppActivity", "reportCreateRole", `()${text}`, ["newuser"]);

/** The method's colons count its arguments: `callIos("joinQQGroup:key:", group, key)`. */
export const callIos = (method: string, ...args: string[]) => call("iOS", "AppController", method, "", args);

/** Each system has classes that the other lacks. */
function call(system: AppShell["system"], className: string, method: string, signature: string, args: string[]) {
  return shell.system === system ? shell.call(className, method, signature, args) : undefined;
}
