/*
 * Keeps the player's accounts as a JSON list in the preferences, each with its league, number and
 * name. Reading merges in the account used last if the list lacks its number; storing writes the
 * merged list back. An entry with an empty league is one whose league is unknown: it is offered to
 * any league until keep() assigns it.
 */
#include "sharing_accounts.h"

#include "guard.h"
#include "league_file.h"
#include "preferences.h"
#include "service_addresses.h"

#include <QCryptographicHash>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUuid>

#include <algorithm>

namespace {

// Preferences: all accounts, and the one that was used last. Older games have only that.
constexpr auto allAccounts = "SharingAccounts";
constexpr auto lastNumber = "DBUserID";
constexpr auto lastName = "DBOwner";
constexpr auto claimSecret = "ShareSecret";

QString hashOf(const QString& text) {
    return QString::fromLatin1(QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Sha256).toHex());
}

QJsonObject written(const QString& league, const SharingAccount& account) {
    return {{"League", league}, {"UserID", account.UserID}, {"UserName", account.UserName}};
}

}  // namespace

// Gives the hash of the league's key, or the address from the preferences if no league is found.
// Both serve as names of a league in the stored accounts.
QString SharingAccounts::presentLeague() const {
    std::optional<LeagueFile> league;
    guarded([] { return QString("Looking for a league"); }, [&] { league = LeagueFile::find(preferences_); });
    return league ? hashOf(league->pinnedKey) : preferences_.text(ServiceAddresses::addressHost.preference);
}

QJsonArray SharingAccounts::all() const {
    QJsonArray accounts = QJsonDocument::fromJson(preferences_.text(allAccounts).toUtf8()).array();
    const int last = preferences_.integer(lastNumber);
    const auto isLast = [last](const QJsonValue& account) { return account["UserID"].toInt() == last; };
    // Number 0 means that no account was used yet. The entry is added to the result only, not to
    // the preferences.
    if (last && std::none_of(accounts.begin(), accounts.end(), isLast))
        accounts.append(written({}, {.UserID = last, .UserName = preferences_.text(lastName)}));
    return accounts;
}

QList<SharingAccount> SharingAccounts::in(const QString& league) const {
    QList<SharingAccount> his, perhapsHis;
    for (const QJsonValue& account : all()) {
        const QString place = account["League"].toString();
        if (place != league && !place.isEmpty()) continue;
        (place == league ? his : perhapsHis)
            .append({.UserID = account["UserID"].toInt(), .UserName = account["UserName"].toString()});
    }
    // Accounts known to be of this league win; those of unknown league count only if there are
    // none.
    return his.isEmpty() ? perhapsHis : his;
}

void SharingAccounts::keep(const QString& league, const SharingAccount& account) {
    QJsonArray accounts = all();
    const auto isIt = [&](const QJsonValue& other) {
        const QString place = other["League"].toString();
        // The same number in another league is another account and stays. One without a league is
        // replaced, and so becomes this league's.
        return other["UserID"].toInt() == account.UserID && (place == league || place.isEmpty());
    };
    const auto known = std::find_if(accounts.begin(), accounts.end(), isIt);
    if (known != accounts.end()) accounts.erase(known);
    accounts.append(written(league, account));
    const QByteArray text = QJsonDocument(accounts).toJson(QJsonDocument::Compact);
    preferences_.set(allAccounts, QString::fromUtf8(text));
    preferences_.set(lastNumber, account.UserID);
    preferences_.set(lastName, account.UserName);
}

QString SharingAccounts::claimIn(const QString& league) const {
    // The secret is made once and then reused, so a league gets the same claim each time. Hashing
    // it with the league's name gives every league a different one.
    if (!preferences_.has(claimSecret)) preferences_.set(claimSecret, QUuid::createUuid().toString());
    return hashOf(preferences_.text(claimSecret) + league);
}
