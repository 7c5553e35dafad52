#pragma once

#include "sign_in_bridge.h"

/// Signs players in where no provider does it: makes up an account at the first time and keeps it in a file.
/// Only the player can read that file, and only on this machine does it say anything.
class OwnAccount : public SignInBridge {
public:
    /// Without a folder the account lasts as long as the game runs.
    OwnAccount(const QString& folder, const QString& name);

    void signIn(std::function<void(bool)> done) override;
    void signOut() override;
    Account account() const override { return account_; }

private:
    bool read();
    void write() const;

    QString file_;
    Account account_;
};
