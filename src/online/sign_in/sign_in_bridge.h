#pragma once

#include <QString>

#include <functional>

/// Who vouches to the league for its players. Each platform has a provider of its own behind it.
class SignInBridge {
public:
    struct Account {
        QString mail;
        QString identifier;  ///< proves to the league who the player is: a secret
        QString name;        ///< as others see it
    };

    virtual ~SignInBridge() = default;
    /// Tells `done` once, now or later, whether there is an account.
    virtual void signIn(std::function<void(bool)> done) = 0;
    /// The next `signIn` asks anew.
    virtual void signOut() = 0;
    virtual Account account() const = 0;
};
