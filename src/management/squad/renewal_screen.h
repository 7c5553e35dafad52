#pragma once

#include "contract_talk.h"

/// Talks with a rider of the team about a new contract.
class RenewalScreen : public ContractTalk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<int> lengths READ lengths NOTIFY opened)
public:
    using ContractTalk::ContractTalk;

    Q_INVOKABLE void OpenRenew();
    Q_INVOKABLE void ChangeRenewSeasons(int index);  ///< into `lengths`
    Q_INVOKABLE void CloseRenewPopUp(bool accepted);

    /// Of a new contract, in seasons, this one included: with only one he would leave all the same.
    QList<int> lengths() const { return manager->seasonsLeft() > 2 ? QList{2, 3} : QList{2}; }

protected:
    bool sign() override;
    void FillRiderToRenew() { lay(2); }
    virtual void thinkAgain() { FillRiderToRenew(); }  ///< after a refusal
};
