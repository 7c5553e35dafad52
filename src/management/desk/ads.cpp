/*
 * Trades a watched video for a reward, with one shared path for the different offers. Each public
 * method passes its two log texts to `show()`, which plays the video and calls `give()` only when
 * it was finished. `give()` runs the reward and keeps the offer in `owed_` if storage failed
 * meanwhile, so the next request of that offer goes straight to `give()`.
 */
#include "ads.h"

#include "log.h"
#include "rewarded_video.h"
#include "sql_connection.h"

void Ads::show(const char* success, const char* skipped, Reward reward) {
    // Comes before the check for a ready video, so an owed reward can be had even when there is
    // none to play.
    if (owed_.contains(success)) return give(success, reward);
    if (!video->isReady()) {
        Log::write("AD NOT READY");
        video->excuse();
        return;
    }
    // The callback runs after this method has returned, so it owns the reward. The two texts are
    // kept as bare pointers, which holds because the callers pass string literals.
    video->show([=, this, reward = std::move(reward)](RewardedVideo::Result result) {
        switch (result) {
            case RewardedVideo::Result::failed:
                Log::error("Ad Failed");
                break;
            case RewardedVideo::Result::skipped:
                Log::write(skipped);
                break;
            case RewardedVideo::Result::finished:
                Log::write(success);
                give(success, reward);
        }
    });
}

void Ads::give(const char* offer, const Reward& reward) {
    const int failures = StorageFailure::count();
    // Marked as owed before the reward runs, and cleared only if no storage failure was added. If
    // the count goes from 2 to 3, the offer stays owed; if it stays at 2, the debt is gone.
    owed_.insert(offer);
    const auto failure = failureOf(reward);
    if (StorageFailure::count() == failures) owed_.erase(offer);
    // A failure of another kind is logged too, but leaves no debt: the next request needs a video
    // again.
    if (failure) Log::error(QString(offer) + ' ' + *failure);
}

// clang-format off
void Ads::ShowTrainingAd(Reward reward)        { show("Ad Training success.", "Ad train skipped", std::move(reward)); }
// The first text is more than a log line: it is the key in `owed_`. It has to differ between
// offers, or a debt of one would be paid out by another, and it has to outlive the set, which
// stores only a view of it.
void Ads::ShowEditClubAd(Reward reward)        { show("Ad edit club success.", "Ad edit club skipped", std::move(reward)); }
void Ads::ShowEditOutfitAd(Reward reward)      { show("Ad edit outfit success.", "Ad edit outfit skipped", std::move(reward)); }
void Ads::ShowScoutingAd(Reward reward)        { show("Ad scouting success.", "Ad scouting skipped", std::move(reward)); }
void Ads::ShowHireStaffAd(Reward reward)       { show("Ad Hire staff success.", "Ad Hire staff skipped", std::move(reward)); }
void Ads::ShowContractSponsorAd(Reward reward) { show("Ad Contract sponsor success.", "Ad contract sponsor skipped", std::move(reward)); }
void Ads::AccelerteCampAd(Reward reward)       { show("Camp accel success.", "Camp accel skipped", std::move(reward)); }
void Ads::PromoteSubAd(Reward reward)          { show("Promote sub success.", "Promote sub skipped", std::move(reward)); }
void Ads::RenewStaffAd(Reward reward)          { show("Renew Staff success.", "Renew Staff skipped", std::move(reward)); }
void Ads::RenewPreStaffAd(Reward reward)       { show("Renew pre Staff FromAd", "Renew pre Staff skipped", std::move(reward)); }
void Ads::RenewCampStaffAd(Reward reward)      { show("Renew camp Staff FromAd", "Renew camp Staff skipped", std::move(reward)); }
void Ads::ImproveFleetAd(Reward reward)        { show("Improve fleet success.", "Improve fleet skipped", std::move(reward)); }
void Ads::ScoutRiderAd(Reward reward)          { show("Scouted success.", "Scouted skipped", std::move(reward)); }
void Ads::ImproveBikeAd(Reward reward)         { show("Bike Improve success.", "Bike Improve skipped", std::move(reward)); }
void Ads::BuyMoneyAd(Reward reward)            { show("Buy money success.", "Buy money skipped", std::move(reward)); }
void Ads::BuyTokenAd(Reward reward)            { show("Buy token success.", "Buy token skipped", std::move(reward)); }
void Ads::DailyPrizeAd(Reward reward)          { show("DailyPrize success.", "Dailyprize skipped", std::move(reward)); }
// clang-format on

#include "moc_ads.cpp"
