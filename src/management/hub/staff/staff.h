#pragma once

#include "boost_option.h"
#include "hub_screen.h"
#include "staff_person.h"

class Connection;

/// The club's staff of six kinds, with their contracts and what tokens can make of them.
class Staff : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<StaffPerson> members MEMBER members_ NOTIFY loaded)
    Q_PROPERTY(StaffPerson member MEMBER member_ NOTIFY loaded)
    Q_PROPERTY(int seasons MEMBER temp NOTIFY loaded)
    Q_PROPERTY(int lastSeason READ lastSeason NOTIFY loaded)
    Q_PROPERTY(QList<int> places READ places CONSTANT)
    Q_PROPERTY(QString salary READ salary NOTIFY loaded)
    Q_PROPERTY(QList<BoostOption> options READ options NOTIFY loaded)
    Q_PROPERTY(Panel* renewTween READ renewPanel CONSTANT)
    Q_PROPERTY(Panel* interactTween READ interactPanel CONSTANT)
    Q_PROPERTY(Panel* fireTween READ firePanel CONSTANT)
public:
    enum Kind { Coach = 1, Mechanic, Physio, Scouting, Doctor, Psychologist };  ///< StaffKind, for the QML
    Q_ENUM(Kind)

    /// From the home page, or from a room that lacks somebody; Back leads there again.
    Q_INVOKABLE void OpenStaff();
    Q_INVOKABLE void OpenStaff(int kind, int code);  ///< shows the member
    /// With `reload`, reads the staff first. Of a kind that has too many, one who isn't busy has to go.
    void LoadStaff(bool reload);

    Q_INVOKABLE void OpenRenewStaff();
    Q_INVOKABLE void ChangetemporadasContrato(int seasons);  ///< 2 or 3: one more would be the present one
    Q_INVOKABLE void renewStaff();

    Q_INVOKABLE void OpenInteractStaff();
    Q_INVOKABLE void MejorarHabilidades(int option);  ///< 0 the skill, 1 the speciality

    Q_INVOKABLE void OpenDespedir();
    Q_INVOKABLE void DespedirStaff();

    const QList<StaffPerson>& members() const { return members_; }
    const StaffPerson& member() const { return member_; }
    QList<int> places() const;                                       ///< for each kind
    int lastSeason() const { return manager->season() + temp - 1; }  ///< of the new contract
    QString salary() const { return manager->salaries.FormatMoney(salario); }
    QList<BoostOption> options() const;
    Panel* renewPanel() { return &renewTween_; }
    Panel* interactPanel() { return &interactTween_; }
    Panel* firePanel() { return &fireTween_; }

    int temp = 2;  ///< seasons of the renewal that is talked about, and its salary
    int salario = 0;

signals:
    void loaded();

private:
    void read();
    bool dismissSurplus();
    /// Stores a change to the staff and shows it; false if it wasn't stored.
    bool store(const char* name, const std::function<void(Connection&)>& change);
    StaffKind kind() const { return StaffKind(member_.kind); }

    QList<StaffPerson> members_;
    StaffPerson member_;  // code 0: nobody
    Panel renewTween_{*this};
    Panel interactTween_{*this};
    Panel fireTween_{*this};
};

/// What somebody of the staff wants for a season if he stays for so many.
int renewalSalary(const Salaries& salaries, float average, StaffKind kind, int seasons);
