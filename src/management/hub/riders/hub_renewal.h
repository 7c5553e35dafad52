#pragma once

#include "renewal_screen.h"

/// Talks about a new contract at headquarters. After a refusal they go on with the offer as it was left.
class HubRenewal : public RenewalScreen {
    Q_OBJECT
public:
    HubRenewal() : RenewalScreen(hubRenewals) {}

protected:
    void thinkAgain() override {}
};
