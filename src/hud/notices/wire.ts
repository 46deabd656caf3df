/**
 * One announcement as the server sends it; the endpoint returns a list.
 */
export interface NoticeRecord {
  title: string;
  /** Rich text. */
  content: string;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/notice-show": { reply: { list: NoticeRecord[] } };
  }

  interface Pushes {
    "notice:dot": "";
  }
}
