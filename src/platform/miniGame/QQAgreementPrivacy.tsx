import { AgreementText } from "./AgreementText.tsx";

export class QQAgreementPrivacy extends AgreementText {
  protected title = "agreement8";
}
