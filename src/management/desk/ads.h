#pragma once

#include "component.h"

#include <functional>
#include <set>
#include <string_view>

class RewardedVideo;

/// Rewarded videos that take the place of a price. Each offer has its own request; `reward` is called only if
/// the video was watched to its end, a moment later, when the player may be on another screen. One that the
/// full disk didn't take is owed: the next request of its kind needs no video.
///
///     manager->uAds->ShowTrainingAd([=, this] { ReturnFromAdTraining(rider, teamType); });
class Ads : public Component {
    Q_OBJECT
public:
    using Reward = std::function<void()>;

    RewardedVideo* video = nullptr;

    void ShowTrainingAd(Reward reward);
    void ShowEditClubAd(Reward reward);
    void ShowEditOutfitAd(Reward reward);
    void ShowScoutingAd(Reward reward);
    void ShowHireStaffAd(Reward reward);
    void ShowContractSponsorAd(Reward reward);
    void AccelerteCampAd(Reward reward);
    void PromoteSubAd(Reward reward);
    void RenewStaffAd(Reward reward);
    void RenewPreStaffAd(Reward reward);
    void RenewCampStaffAd(Reward reward);
    void ImproveFleetAd(Reward reward);
    void ScoutRiderAd(Reward reward);
    void ImproveBikeAd(Reward reward);
    void BuyMoneyAd(Reward reward);
    void BuyTokenAd(Reward reward);
    void DailyPrizeAd(Reward reward);

private:
    void show(const char* success, const char* skipped, Reward reward);
    void give(const char* offer, const Reward& reward);

    std::set<std::string_view> owed_;  // offers, by what the log says of them
};
