#pragma once

#include "contract_talk.h"

/// Talks with a rider of the team about a new contract.
class RenewalScreen : public ContractTalk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<int> lengths READ lengths CONSTANT)
public:
    using ContractTalk::ContractTalk;

    Q_INVOKABLE void OpenRenew();
    Q_INVOKABLE void ChangeRenewSeasons(int index);  ///< into `lengths`
    Q_INVOKABLE void CloseRenewPopUp(bool accepted);

    virtual QList<int> lengths() const { return {2, 3}; }  ///< of a new contract, in seasons

protected:
    bool sign() override;
    void FillRiderToRenew() { lay(2); }
    virtual void thinkAgain() { FillRiderToRenew(); }  ///< after a refusal
};
