/*
 * Answers requests about accounts: signing up and in, names, kit, tokens, videos and patches. Each
 * handler takes its values from the call, works on the league's tables and returns a short code, a
 * plain number or a record. `userCheck` and `registerTeam` both end in `signedIn`, which adds a
 * cookie to the user's own data where one is needed. `videosOf` serves both the number of videos
 * left and the reward, so that what a player is told and what he is paid follow the same count.
 */
#include "compared_name.h"
#include "league_identity.h"
#include "league_operation.h"
#include "league_users.h"

namespace {

// Enough to join four races at `LeagueRules::joinPrice`.
constexpr int firstTokens = 100;
constexpr qsizetype longestMail = 254;  // no address can be longer
// Also the least time between two videos that pay.
constexpr int videoLength = 3;          // s

// `today` counts for the day on which `last` falls, so the two are read and written together.
struct SeenVideos {
    int today = 0;
    qint64 last = 0;  ///< s since 1970
};

// The day's count as it stands now: the table keeps the old number until the next reward, and here
// it becomes 0 once the date has changed. A user who has seen none gets zeros.
SeenVideos videosOf(League& league, int user) {
    SeenVideos seen;
    for (const LeagueRow& row :
         league.tables.rows("SELECT Videos, VideoTime FROM Users WHERE UserCode = ?", user)) {
        row.into(seen.today, seen.last);
    }
    // A time in the future would hold back rewards until the clock caught up with it. If it is now
    // 1000 and the table says 1500, `last` becomes 997, and the next video pays at once.
    if (seen.last > league.now()) seen.last = league.now() - videoLength;  // the clock was ahead
    if (QDateTime::fromSecsSinceEpoch(seen.last).date() != league.clock.now().date()) seen.today = 0;
    return seen;
}

// For the user himself: only here is `VideosLeft` filled in, from the day's quota less the videos
// already paid.
HttpAnswer ownData(League& league, int user) {
    LeagueUser data = findUser(league, user);
    data.VideosLeft = League::videosADay - videosOf(league, user).today;
    return {LeagueAnswer::listOfOne(AnswerRecord::of(data))};
}

/// Signs in: what the user asks for later proves by a cookie that it is he.
HttpAnswer signedIn(League& league, const LeagueCall& call, int user) {
    HttpAnswer answer = ownData(league, user);
    // A cookie that already stands for this user stays in use. Without one, or with somebody
    // else's, he gets a new one.
    if (league.sessions.userOf(call.request().cookie) != user) answer.cookie = league.sessions.cookieOf(user);
    return answer;
}

HttpAnswer getServerData(League& league, const LeagueCall&) {
    LeagueState state{.Total = league.tables.number("SELECT COUNT(*) FROM Users")};
    // Relies on `Settings` having its row.
    league.tables.rows("SELECT Status, Message, MinVer FROM Settings")
        .first()
        .into(state.Status, state.Message, state.MinVer);
    // Whatever else the table holds counts as closed, so the game sees only 0 or 1.
    state.Status = state.Status == 1 ? 1 : 0;
    return {LeagueAnswer::listOfOne(AnswerRecord::of(state))};
}

// "NU" tells the game that nobody has this mail; "E3" that the account exists but the identifier
// doesn't belong to it.
HttpAnswer userCheck(League& league, const LeagueCall& call) {
    const QString identifier = call.text("Pass");
    const QString type = call.text("Type");
    const int user = accountOf(league, call.text("Mail"));
    if (user == 0) return code("NU");
    return isIdentityOf(league, user, identifier, type) ? signedIn(league, call, user) : code("E3");
}

// Signing up with a known mail signs in instead, provided that the identifier fits. This comes
// before the names and the limit on new accounts are looked at, so neither can keep out somebody
// who already has an account.
HttpAnswer registerTeam(League& league, const LeagueCall& call) {
    const QString mail = call.text("Mail");
    const QString identifier = call.text("Pass");
    const int type = call.number("type");
    if (mail.isEmpty() || identifier.isEmpty()) return code("E-5");
    if (mail.size() > longestMail) throw BadValue();
    const int known = accountOf(league, mail);
    if (known != 0) {
        const bool isHis = isIdentityOf(league, known, identifier, QString::number(type));
        return isHis ? signedIn(league, call, known) : code("E-5");
    }
    const QString userName = keptText(call.text("userName"), 1);
    const QString teamName = keptText(call.text("teamName"), 1);
    const QString abb = keptText(call.text("abb"), 1);
    // Asked before a code is drawn or a row written, so a refusal leaves no trace in the tables.
    if (!league.mayOpenAccount(call.request().caller)) return code("E-6");
    const int user = league.tables.newCode("Users");
    // The identifier itself isn't stored, only its hash. `SoughtUser` and `SoughtTeam` hold the
    // names as `comparedName` makes them and must change whenever the names do, as in
    // `editBasicData`.
    league.tables.run(
        "INSERT INTO Users (UserCode, Mail, LoginType, IdHash, UserName, TeamName, Abb, SoughtUser,"
        " SoughtTeam, OnlineTokens) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        user, mail, type, hashOfIdentifier(identifier), userName, teamName, abb, comparedName(userName),
        comparedName(teamName), firstTokens);
    // Registered with the tables instead of being counted right here, so that the count hangs on
    // the storing of the account. The caller's address is copied into the lambda, which then
    // doesn't depend on the call; `league` is held by reference and has to outlive it.
    league.tables.whenStored(
        [&league, caller = call.request().caller] { league.deeds.newAccounts.add(caller, league.now()); });
    return signedIn(league, call, user);
}

/// A new name is longer than one that somebody came with, and keeps: clubs may have three letters.
QString editedName(const QString& name, const QString& present) {
    constexpr int shortest = 4;
    return name == present ? present : keptText(name, shortest);
}

HttpAnswer editBasicData(League& league, const LeagueCall& call) {
    // The present names are needed first, because `editedName` lets an unchanged one through
    // whatever its length.
    const LeagueUser present = findUser(league, call.user);
    const QString userName = editedName(call.text("userName"), present.UserName);
    const QString teamName = editedName(call.text("teamName"), present.TeamName);
    league.tables.run(
        "UPDATE Users SET UserName = ?, TeamName = ?, Abb = ?, SoughtUser = ?, SoughtTeam = ?"
        " WHERE UserCode = ?",
        userName, teamName, keptText(call.text("abb"), 1), comparedName(userName), comparedName(teamName),
        call.user);
    // Reads the row again, so the answer shows the names as they were stored.
    return ownData(league, call.user);
}

/// "#1B2A6B", "0x1B2A6B" and "1B2A6B" are one colour.
QString colour(const LeagueCall& call, const char* name) {
    QString digits = call.text(name);
    if (digits.startsWith('#')) digits.remove(0, 1);
    if (digits.startsWith("0x")) digits.remove(0, 2);
    bool isNumber = false;
    digits.toUInt(&isNumber, 16);
    // Text can parse as hexadecimal and have six characters, yet begin with a sign, as "+1B2A6"
    // does; hence the look at the first one.
    if (!isNumber || digits.size() != 6 || !digits.front().isLetterOrNumber()) throw BadValue();
    return digits;
}

/// Every lobby sends it every 20 s, so nothing is written unless something is new.
HttpAnswer updateKit(League& league, const LeagueCall& call) {
    constexpr int lastPattern = 9;
    // The order is that of the columns in the SELECT and of the placeholders in the UPDATE below.
    // Both go by position, so a new field has to be added at the same place in all three.
    const QVariantList kit = {call.number("Maillot", 0, lastPattern),
                              colour(call, "M1"),
                              colour(call, "M2"),
                              call.number("Culotte", 0, lastPattern),
                              colour(call, "C1"),
                              colour(call, "C2"),
                              call.number("DBSex", 0, 1)};
    const auto worn = league.tables.rows(
        "SELECT Maillot, M1, M2, Culotte, C1, C2, DBSex FROM Users WHERE UserCode = ?", call.user);
    if (worn.isEmpty()) throw BadValue();
    bool isNew = false;
    // Compared as text, since the kit mixes numbers and colours: a pattern 3 equals a stored "3".
    // Colours that differ only in upper and lower case count as new.
    for (int i = 0; i < kit.size(); ++i) isNew = isNew || worn[0].text(i) != kit[i].toString();
    if (isNew) {
        league.tables.run(
            "UPDATE Users SET Maillot = ?, M1 = ?, M2 = ?, Culotte = ?, C1 = ?, C2 = ?, DBSex = ?"
            " WHERE UserCode = ?",
            kit[0], kit[1], kit[2], kit[3], kit[4], kit[5], kit[6], call.user);
    }
    return code("OK");
}

HttpAnswer getTokens(League& league, const LeagueCall& call) {
    return {LeagueAnswer::text(QString::number(
        league.tables.number("SELECT OnlineTokens FROM Users WHERE UserCode = ?", call.user)))};
}

// A video too many or too soon is no error: nothing is written, and the answer is the unchanged
// balance. After one at second 100, another pays from second 103 on, not at 102.
HttpAnswer rewardVideo(League& league, const LeagueCall& call) {
    const SeenVideos seen = videosOf(league, call.user);
    if (seen.today < League::videosADay && league.now() - seen.last >= videoLength) {
        // Count, time and tokens change in one statement, so none can be stored without the
        // others. As `videosOf` has already reset an old count, the first video of a day writes 1.
        league.tables.run(
            "UPDATE Users SET Videos = ?, VideoTime = ?, OnlineTokens = OnlineTokens + ?"
            " WHERE UserCode = ?",
            seen.today + 1, league.now(), int{League::videoTokens}, call.user);
    }
    return getTokens(league, call);
}

// The key is compared without regard to case, and of several patches the one with the highest
// `Code` wins.
HttpAnswer getPatch(League& league, const LeagueCall& call) {
    const QString wanted = call.text("UserCode").trimmed();
    const auto found = league.tables.rows(
        "SELECT Code, UserCode, FixSQL, Additional, AdditionalValue FROM Patches"
        " WHERE LOWER(UserCode) = ? ORDER BY Code DESC LIMIT 1",
        wanted.toLower());
    AnswerRecord patch;
    // Finding none still gives a whole record, with `Code` 0 and "NO", so the fields are the same
    // either way.
    if (found.isEmpty()) {
        patch.add("Code", 0)
            .add("UserCode", wanted)
            .add("FixSQL", QString())
            .add("Additional", QString("NO"));
        patch.add("AdditionalValue", 0);
    } else {
        const LeagueRow& row = found[0];
        patch.add("Code", row.integer(0)).add("UserCode", row.text(1)).add("FixSQL", row.text(2));
        patch.add("Additional", row.text(3)).add("AdditionalValue", row.integer(4));
    }
    return {LeagueAnswer::record(patch)};
}

}  // namespace

std::span<const LeagueOperation> accountOperations() {
    using enum LeagueAccess;
    // Static, because the span that is returned only points at the table and would dangle
    // otherwise.
    static constexpr LeagueOperation operations[] = {
        {"GetServerData", everybody, "", "", "", getServerData},
        {"UserCheck", everybody, "", "E3", "E3", userCheck},
        {"RegisterTeam", everybody, "", "E-5", "E-4", registerTeam},
        {"EditBasicData", identity, "userCode", "E3", "E8", editBasicData, "NU"},
        {"ActualizarEquipacionYSexo", session, "PlayerCode", "E3", "E8", updateKit},
        {"GetTokens", session, "UserCode", "0", "0", getTokens},
        {"SumarTokenOnline", session, "UserCode", "0", "0", rewardVideo},
        {"GetPatch", everybody, "", "NO", "NO", getPatch},
    };
    return operations;
}
