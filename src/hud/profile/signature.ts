import { LoginData } from "#core/state/LoginData.ts";
import { host } from "#engine";

const key = () => `userDesc${LoginData.uid}`;

/** The signature lives on this device only. */
export const readSignature = () => host.storage.getItem(key()) ?? "";
export const saveSignature = (text: string) => host.storage.setItem(key(), text);
