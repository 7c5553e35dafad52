/*
 * Reads the career's kit and riders into the design, reports the kit to the league and sends
 * changed names. CargarDatosEquipo has to run before ActualizarEquipacionYsexo, which sends the
 * `sex` found there but reads the club afresh. The names go from the three inputs into a signed
 * request, and the record that comes back is handed to the lobby.
 */
#include "lobby_kit.h"

#include "club_records.h"
#include "database_files.h"
#include "lobby_control.h"
#include "lobby_players.h"
#include "log.h"
#include "online_scenes.h"
#include "sqlite_control.h"

#include <QScopeGuard>

namespace {

constexpr Refusal editRefusals[] = {{"NU", "No user", "txtSignInAgain"},
                                    {"E3", "error de login", "txtSignInAgain"},
                                    {"E8", "error de update", "txtNamesRefused"}};

}  // namespace

// The kit

void LobbyKit::CargarDatosEquipo() {
    SQLiteControl& data = *lobby->sqLite;
    const QString& db = data.paths[0];
    {
        // In a scope of its own, so the connection is gone before the calls below, which take the
        // path instead.
        Connection connection(db);
        sex = isWomens(connection);
    }
    design_.load(data.GetClubData(db, lobby->link->localTeam));
    design_.wornBy(data.GetRiderData(db, lobby->link->localTeam, false), sex);
}

Task LobbyKit::ActualizarEquipacionYsexo() {
    const TeamItem team = lobby->sqLite->GetClubData(lobby->sqLite->paths[0], lobby->link->localTeam);
    LeagueAnswer answer;
    co_await ask(kitQuery(lobby->userData.UserCode, team, sex), &answer);
}

// The names

void LobbyKit::OpenEditUser() {
    const LeagueUser& user = lobby->userData;
    names_.fill(user.UserName, user.TeamName, user.Abb);
    userEditPanel_.open();
}

void LobbyKit::EditBasicData() {
    if (names_.areRight() && !isSending_) run(UpdateBasicData());
}

Task LobbyKit::UpdateBasicData() {
    isSending_ = true;
    // Runs on every way out, the early co_return too, so `isSending_` cannot stay set and block
    // later edits.
    const auto end = qScopeGuard([this] {
        isSending_ = false;
        emit changed();
    });
    emit changed();
    Log::write("UpdateBasicData");
    const LeagueQuery query = lobby->signedQuery("EditBasicData", "loginType")
                                  .add("userName", names_.user()->input()->text())
                                  .add("teamName", names_.team()->input()->text())
                                  .add("abb", names_.abb()->input()->text());
    LeagueAnswer answer;
    co_await ask(query, &answer);
    const bool isRight = !isRefused(answer, editRefusals);
    if (answer.text().isEmpty()) co_return;  // what was typed stays for another try
    CloseEditUser();
    // A refusal has closed the panel by now but changes nothing else. After a success the ranking
    // is read again, as its rows hold copies of the old names.
    if (const auto user = answer.record<LeagueUser>(); isRight && user) {
        lobby->take(*user);
        lobby->others->GetClasAgain();
    }
}

#include "moc_lobby_kit.cpp"
