#pragma once

#include "contract_talk.h"

/// Talks with a rider of the team about a new contract.
class RenewalScreen : public ContractTalk {
    Q_OBJECT
public:
    Q_INVOKABLE void OpenRenew();
    Q_INVOKABLE void ChangeRenewSeasons(int index);  ///< 0 for two seasons, 1 for three
    /// After a refusal the talks begin anew.
    Q_INVOKABLE void CloseRenewPopUp(bool accepted);

protected:
    bool sign() override;

private:
    void FillRiderToRenew() { lay(shortest); }
    static constexpr int shortest = 2;  // seasons
};
