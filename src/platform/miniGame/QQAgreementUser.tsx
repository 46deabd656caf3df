import { AgreementText } from "./AgreementText.tsx";

export class QQAgreementUser extends AgreementText {
  protected title = "agreement7";
}
