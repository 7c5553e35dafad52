/*
 * Lets the player design a kit and saves it for tokens or after a video. `kit_` is a working copy
 * of what the club wears; the club itself changes only through `SaveOutFit()`, which hands the
 * database change and the update of the pages to `manager->spend()`. Both ways of paying end
 * there, with the price or with 0 tokens, and a kit equal to the worn one just closes the page.
 */
#include "club_kit_screen.h"

#include "ads.h"
#include "club_screen.h"
#include "sqlite_control.h"

void ClubKitScreen::OpenOutfitPopUp() {
    LoadOutfit();
    outFitDataTween_.open();
}

void ClubKitScreen::LoadOutfit() {
    kit_.load(manager->clubItem);
    kit_.wornBy(manager->squadList, manager->sex);
}

// Loads the worn kit into a design of its own, so both sides of the comparison have gone through
// the same loading.
bool ClubKitScreen::isWorn() const {
    Guarded<KitDesign> worn;
    worn.load(manager->clubItem);
    return worn.isLike(kit_);
}

void ClubKitScreen::leave() { isWorn() ? CloseOufitPopUp() : unsaved_.open(); }

void ClubKitScreen::CloseOufitPopUp() {
    unsaved_.close();
    kit_.endPick();
    outFitDataTween_.close();
}

void ClubKitScreen::SaveOutfitTokens() {
    if (!outFitDataTween_.isOpen()) return;
    if (isWorn()) return CloseOufitPopUp();  // nothing to pay for
    SaveOutFit(price);
}

void ClubKitScreen::SaveOutfitAd() {
    if (!outFitDataTween_.isOpen()) return;
    if (isWorn()) return CloseOufitPopUp();
    Log::write("Show Ad");
    manager->uAds->ShowEditOutfitAd([this] { ReturnFromAdOutfit(); });
}

void ClubKitScreen::ReturnFromAdOutfit() {
    Log::write("Ad Watched. Give reward a¡nd close");
    SaveOutFit(0);
}

void ClubKitScreen::SaveOutFit(int tokens) {
    TeamData chosen;
    // Both lambdas hold a copy of this, so colours picked later in `kit_` don't alter what is
    // stored or shown.
    kit_.storeInto(chosen);
    const auto change = [=](Connection& career) { changeKit(career, chosen); };
    const auto show = [=, this] {
        TeamItem& club = manager->clubItem;
        club.Maillot = chosen.mStyle;
        club.M1 = chosen.mColor1;
        club.M2 = chosen.mColor2;
        club.Culotte = chosen.cStyle;
        club.C1 = chosen.cColor1;
        club.C2 = chosen.cColor2;
        manager->showClub();
        // The club page takes the player's own club from `clubItem`, so the new kit has to be in
        // there by now.
        manager->screen<ClubScreen>().FillClubData(manager->UserData.TeamCode);
        CloseOufitPopUp();
    };
    manager->spend({.tokens = tokens}, change, show, manager->withCareerList());
}

#include "moc_club_kit_screen.cpp"
