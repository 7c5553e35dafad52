/*
 * Gives the desk's guest its two page names and a new GoogleCheck.
 */
#include "league_entrance.h"

#include "google_check.h"

void openLeagueEntrance(Desk& desk) {
    desk.guest = {"online/sign_in/LeagueButton", "online/sign_in/LeagueSignIn",
                  &desk.add<GoogleCheck>("", {})};
}
