#pragma once

#include "contract_talk.h"

class Connection;

/// Talks with a rider of another team, or of none, about joining the player's team.
class HiringScreen : public ContractTalk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int transferType MEMBER transferType_ NOTIFY offerChanged)
    Q_PROPERTY(int clause MEMBER clause_ NOTIFY offerChanged)
    Q_PROPERTY(int leastSeasons READ leastSeasons NOTIFY offerChanged)
    Q_PROPERTY(int mostSeasons READ mostSeasons NOTIFY offerChanged)
    Q_PROPERTY(QString missing READ missing NOTIFY offerChanged)
    Q_PROPERTY(QString moneyNotice READ moneyNotice NOTIFY offerChanged)
    Q_PROPERTY(QString nowLock MEMBER nowLock_ NOTIFY opened)
    Q_PROPERTY(QString nextLock MEMBER nextLock_ NOTIFY opened)
public:
    enum TransferType { Unsettled = -1, JoinNow, JoinNextSeason };
    Q_ENUM(TransferType)

    using ContractTalk::ContractTalk;
    void start() override;

    Q_INVOKABLE void OpenHireRider();
    Q_INVOKABLE void ChangeTransferType(int type);
    Q_INVOKABLE void ChangeHireSeasons(int index);  ///< 0 for one season
    void ChangeRole(int index) override;
    Q_INVOKABLE void CloseHirePopUp(bool accepted);
    void Close(int window) override;
    QString lock() const override;
    double desiredSalary() const override { return -1; }
    int leastSeasons() const;  ///< of the contract: one that begins now lasts beyond tonight
    int mostSeasons() const;   ///< up to his last one
    /// Whether his team is paid more than the club has: then no day comes until it has money again.
    bool leadsIntoDebt() const { return manager->leadsIntoDebt(clause_); }
    /// What the club's tokens couldn't pay back of such a debt; empty if they could.
    virtual QString missing() const { return manager->missingFor(clause_); }
    /// The word for what comes of too little money; empty if there is enough.
    virtual QString moneyNotice() const { return leadsIntoDebt() ? manager->debtText() : ""; }

protected:
    int firstSeason() const override { return manager->season() + (transferType_ == JoinNextSeason ? 1 : 0); }
    bool sign() override;
    int fee() const override { return clause_; }

    /// What his team is paid for the rest of his contract.
    virtual int clause(int type) const;
    /// The word for where he is, if that keeps him from joining now.
    virtual QString absence() const;
    virtual void store(Connection& connection, int riderCode);

private:
    void FillRiderToHire();

    int transferType_ = Unsettled;
    int clause_ = 0;
    int cardWindow_ = 0;  // behind the talks
    // Words that say why he can't join then; empty if he can
    QString nowLock_;
    QString nextLock_;
};
