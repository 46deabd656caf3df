export type ParamValue = string | number | boolean;

const escapes: [string, string][] = [
  ["%", "%25"],
  ["+", "%2B"],
  ["/", "%2F"],
  ["?", "%3F"],
  ["#", "%23"],
  ["&", "%26"],
  ["=", "%3d"],
  [";", "%3b"],
];

/** Escapes what would end or change a parameter; other characters stay as they are. */
export const encodeContent = (text: string) =>
  escapes.reduce((done, [sign, code]) => done.replaceAll(sign, code), text);

/** The one place where parameter strings are made, so that no value can add or change a parameter. */
export const joinParams = (params: Record<string, ParamValue | undefined>) =>
  Object.entries(params)
    .filter((pair): pair is [string, ParamValue] => pair[1] !== undefined)
    .map(([key, value]) => `${key}=${encodeContent(String(value))}`)
    .join("&");
