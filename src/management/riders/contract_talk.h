#pragma once

#include "controls.h"
#include "manager_screen.h"
#include "rider_row.h"

#include <QtQml/qqmlregistration.h>

/// A race that a contract may name as an objective.
struct PromisedRace {
    Q_GADGET
    QML_VALUE_TYPE(promisedRace)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isPromised MEMBER isPromised)
public:
    int code = 0;
    QString name;
    bool isPromised = true;

    bool operator==(const PromisedRace&) const = default;
};

/// How riders judge an offer. Sums are parts of what they ask for.
struct TalkRules {
    int firstRole;      ///< on the table at first; 0 for his present one
    float firstSalary;  ///< likewise
    float patience;     ///< below this satisfaction he talks no more, and never at 0
    float mostBonus;    ///< a higher one counts no more than this
    bool wantsMore;     ///< signs only for more than what he asks for
    bool asksByRole;  ///< asks for more or less in some roles; else the same sum is worth less or more there
    bool rangeFollows;  ///< the salary's range is for the role on the table
    bool canDropRaces;  ///< the contract may leave out races that he aims at
};
constexpr TalkRules deskTalks{0, 1.2F, 0, 1000, false, true, true, true};
constexpr TalkRules hubRenewals{1, 1.2F, 10, 1, true, false, true, false};
constexpr TalkRules hubTransfers{1, 1, 10, 1, true, false, false, false};

/// Talks with `manager->selectedRider` about a contract: the offer on the table, and what he thinks of it.
/// That he tells only when the offer is made; one that is too low costs his satisfaction, and at 0 he talks
/// no more.
///
/// A screen of such talks begins with `lay` when it opens and says in `sign` what follows an agreement. Its
/// page is made of `TalkRoleCard`, `TalkMoneyCard`, `TalkRaces` and `TalkAnswer`.
class ContractTalk : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of a talk")
    Q_PROPERTY(RiderRow rider READ rider NOTIFY opened)
    Q_PROPERTY(bool isFading READ isFading NOTIFY opened)
    Q_PROPERTY(double satisfaction READ satisfaction NOTIFY offerChanged)
    Q_PROPERTY(int role READ role NOTIFY offerChanged)
    Q_PROPERTY(int seasons READ seasons NOTIFY offerChanged)
    Q_PROPERTY(int lastSeason READ lastSeason NOTIFY offerChanged)
    Q_PROPERTY(SliderValue* salary READ salarySlider CONSTANT)
    Q_PROPERTY(SliderValue* bonus READ bonusSlider CONSTANT)
    Q_PROPERTY(double desiredSalary READ desiredSalary NOTIFY offerChanged)
    Q_PROPERTY(int contractSalary READ contractSalary NOTIFY offerChanged)
    Q_PROPERTY(QList<PromisedRace> races MEMBER races_ NOTIFY offerChanged)
    Q_PROPERTY(bool canDropRaces READ canDropRaces CONSTANT)
    Q_PROPERTY(bool isOver READ isOver NOTIFY offerChanged)
    Q_PROPERTY(QString lock READ lock NOTIFY offerChanged)
    Q_PROPERTY(Panel* answerPanel READ answerPanel CONSTANT)
    Q_PROPERTY(Answer answer MEMBER answer_ NOTIFY offerChanged)
    Q_PROPERTY(int answeredRole MEMBER answeredRole_ NOTIFY offerChanged)
public:
    enum Answer { Accepted, TooLow, RoleFull };
    Q_ENUM(Answer)

    ContractItem newOffer;
    float currentSatisfaction = 0;  ///< with the salary; 1 is what he asks for
    float currentBonusSatisfaction = 0;
    float totalSatisfaction = 0;  ///< he signs from 1 on

    explicit ContractTalk(const TalkRules& rules = deskTalks);

    Q_INVOKABLE virtual void ChangeRole(int index);  ///< from 0; the role's number is one higher
    Q_INVOKABLE void CheckRaces(int pos);            ///< promises race 1 to 3, or takes it back
    Q_INVOKABLE void MakeOffer();
    Q_INVOKABLE QString ParseMoney(double money) const;

    RiderRow rider() const;
    bool isFading() const;  ///< gets weaker with the next season
    double satisfaction() const;
    int role() const { return newOffer.Role; }
    int seasons() const { return newOffer.Seasons; }
    int lastSeason() const { return firstSeason() + seasons() - 1; }  ///< of the offered contract
    SliderValue* salarySlider() { return &salarySlider_; }
    SliderValue* bonusSlider() { return &bonusSlider_; }
    int contractSalary() const { return newOffer.Salary; }
    virtual double desiredSalary() const { return desiredSalary_; }  ///< below 0 if he doesn't tell
    bool canDropRaces() const { return rules_.canDropRaces; }
    bool isOver() const { return satisfaction() <= 0 || satisfaction() < rules_.patience; }
    /// The word that says why no offer can be made; empty if one can.
    virtual QString lock() const { return isOver() ? "txtTalksOver" : ""; }
    Panel* answerPanel() { return &answerPanel_; }

signals:
    void opened();
    void offerChanged();

protected:
    /// Lays a first offer on the table: the rider's present role, and more than what he asks for.
    void lay(int seasons);
    void setSeasons(int seasons);
    /// Judges the salary on its slider, and offers it.
    void UpdateSalary();
    /// Stores the contract with all that belongs to it; false if nothing was stored.
    virtual bool sign() = 0;
    virtual int fee() const { return 0; }  ///< that an agreement costs at once
    virtual int firstSeason() const { return manager->season(); }
    /// The salary that he asks for, before his role is looked at.
    virtual int wish() const;

private:
    void judgeOffer();
    void UpdateBonus();
    void RecalculateSalary(bool updateDesired);
    void RecalculateBonus();
    void OverallSatisfaction();

    int bonusWish() const;
    void layRaces();
    int judgeSalary();  ///< gives what he asks for
    bool isEnough() const { return rules_.wantsMore ? totalSatisfaction > 1 : totalSatisfaction >= 1; }
    bool isRoleFull() const;
    void refuse();
    void answerWith(Answer answer);

    const TalkRules& rules_;
    SliderValue salarySlider_;
    SliderValue bonusSlider_;
    double desiredSalary_ = 0;
    float roleFactor_ = 1;  // how much more or less he asks for in the offered role
    QList<PromisedRace> races_;
    Panel answerPanel_{*this};
    Answer answer_ = TooLow;
    int answeredRole_ = 1;  // the one he was offered, also when the talks have begun anew
};
