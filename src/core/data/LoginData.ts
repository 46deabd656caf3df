/** The player record, as the server last told it. */
export class LoginData {
  static uid = 0;
  static token = "";
  static name = "";
  static gold = 0;
  static loginDot: number[] = [];
}
