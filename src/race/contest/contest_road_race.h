#pragma once

#include "contest_field.h"
#include "road_race.h"

/// What the calm and the wild race have in common. In both the race comes to a point at sprints, climbs and
/// the finish: it waits until the player has named who goes for it, and who leads him out.
class ContestRoadRace : public RoadRace {
public:
    enum PointState { Riding, Choosing, Contesting, Decided };

    PointState pointState() const { return pointState_; }
    /// The point that the player decides about, or has decided.
    const PointContest& contest() const { return watched_; }
    void Contest(int riderCode);  ///< he goes for it, in place of whoever did
    void LeadOut(int riderCode);  ///< he leads him out; told again, he doesn't
    /// Lets them go. Says whether they do: somebody has to go for it.
    bool CreatePeople();
    virtual void BackToRace() = 0;  ///< the player has seen how it ended

    // orders that the live race doesn't have
    void TMOrder(RoadRiderItem& rider);
    void AbOrder(RoadRiderItem& rider);
    void ActivateEscapes(RoadRiderItem& rider);
    void Attack(RoadRiderItem& rider);
    void Answer(RoadRiderItem& rider) { AnswerInGroup(rider); }
    /// In the last kilometre, who pulls a group while his orders are open stops it. Others go on as told.
    void LoadRiderOrders(RoadRiderItem& rider);
    /// Who pulls goes on pulling, and an echelon knows no limit.
    void ChangeMaxEffort(RoadRiderItem& rider, int step);

    /// The latest attack that the player's riders can answer, or lead; null without.
    const GroupAttack* attackCall() const;
    int attacksInProgress() const { return static_cast<int>(field_.attacks.size()); }
    bool botsOn() const { return field_.botsOn; }
    void BotsOnOff() { field_.botsOn = !field_.botsOn; }

    const RoadDeed& deedOf(const RoadRiderItem& rider) const override;
    QList<RoadOffer> offersTo(const RoadRiderItem& rider) const override;
    bool isStrategyLocked(const RoadRiderItem& rider) const override;
    bool showsDeed(const RoadRiderItem& rider) const override;
    bool showsAverage(const RoadRiderItem& rider) const override { return rider.isPlayer || rider.isKnown; }
    bool canAnswer(const RoadRiderItem& rider) const override {
        return RoadRace::canAnswer(rider) && rider.Explosiveness >= explosivenessToAnswer;
    }
    CoursePlace placeOf(const RoadRiderItem& rider) const override;

protected:
    ContestRoadRace(RoadStage stage, const Course& course, Random& chance, const ContestRules& rules);

    void setOff() override {}
    void step() override;
    void tick() override;
    void chooseForPlayer() override;

    virtual void reachPoints() = 0;                  ///< at each tick: groups that have come to one
    virtual void launch(PointContest& contest) = 0;  ///< puts them on their way to the line

    void ask(PointContest contest);  ///< the race waits for the player's choice
    /// Moves them on. Says whether somebody is still on his way.
    bool advance(PointContest& contest, float seconds);
    virtual void swingOff(const PointContest& contest, RoadRiderItem& rider) = 0;  ///< his work is done
    void cross(RoadRiderItem& rider, int point);
    void glide(RoadRiderItem& rider, float seconds);    ///< in the picture, to where he is
    void rollOut(RoadRiderItem& rider, float seconds);  ///< behind the finish

    ContestField& field_;
    PointState pointState_ = Riding;
    PointContest watched_;

private:
    Contestant* ownChoice(int riderCode);  ///< null if it isn't the player's to make
    void letGo();
    void lineUp();
};
