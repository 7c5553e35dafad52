#pragma once

#include "finance_ledger.h"

#include <map>
#include <optional>

class Desk;

/// What has to hold in every career, on every day of it. Both checks tell what doesn't.
class CareerChecks {
public:
    /// Once the day's races are over: also works out what the night has to pay.
    QStringList inTheEvening(const Desk& manager);
    /// On the new day.
    QStringList inTheMorning(const Desk& manager);

private:
    QStringList alwaysHolds(const Desk& manager);
    void expectPayments(const Desk& manager, QStringList& failures);

    /// What an account may show.
    struct Range {
        int least = 0;
        int most = 0;
    };
    std::map<Account, Range> tomorrow_;
    std::optional<int> firstDivision_;  // teams
    int season_ = 0;
    int notInAccounts_ = 0;  // of the balance; stays the same through a season
    int lastMessage_ = 0;    // its code, in the evening
};
