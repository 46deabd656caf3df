/** The day's exchange of energy with one friend. */
export enum FriendDonateStatus {
  FriendDonateStatusCanGot = 1,
  FriendDonateStatusCanSend = 2,
  FriendDonateStatusWaitGot = 3,
  FriendDonateStatusFinish = 4,
}

/** What a notification tells. */
export enum FriendRequestStatus {
  FriendRequestStatusWaiting = 1,
  FriendRequestStatusAccept = 2,
  FriendRequestStatusReject = 3,
  FriendRequestStatusDel = 4,
}

/** Whether a gift can be collected from the friend or sent to them. */
export const canExchange = ({ status }: { status: FriendDonateStatus }) =>
  status === FriendDonateStatus.FriendDonateStatusCanGot || status === FriendDonateStatus.FriendDonateStatusCanSend;

/** Whether a notification is a request that waits for an answer. */
export const isWaiting = ({ status }: { status: FriendRequestStatus }) =>
  status === FriendRequestStatus.FriendRequestStatusWaiting;
