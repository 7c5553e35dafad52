#include "career_case.h"
#include "club_costs.h"
#include "manager_screen.h"
#include "random.h"
#include "rewarded_video.h"

#include <QAbstractListModel>
#include <QMetaMethod>

namespace {

/// What an operation's number may be: from the first to the last, or what a query finds.
struct Choice {
    const char* operation;
    int first;
    int last;
    const char* query = nullptr;
};
constexpr Choice choices[] = {
    // clang-format off
    {"SwitchSponsor",           1, 5},
    {"ContractSponsorToken",    0, 0, "SELECT SponsorCode FROM Sponsors WHERE ApareceComoPatrocinador > 0 AND Seleccionado = 0"},
    {"ImproveFleet",            0, 1},
    {"OpenBikeImprove",         1, 3},
    {"SwitchImprovingAbilitie", 0, 2},
    {"OpenMerchProduction",     0, 7},
    {"OpenHireStaff",           1, 1},
    {"NormalHireToken",         0, 0, "SELECT TrainerCode FROM Trainer WHERE Jugador = 0 AND Equipo = 0"},
    {"SelectTrainerForCamp",    0, 0, "SELECT TrainerCode FROM Trainer WHERE Jugador = 1"},
    {"LoadSelectedCamp",        1, 10},
    {"SwitchTrainingData",      1, 2},
    {"SwitchTraining",          1, 6},
    {"StartScout",              0, 0, "SELECT RiderCode FROM Juvenil WHERE Contratado <> 1"},
    {"OpenPromoteFireSub",      0, 1},
    {"SwitchSquadTab",          0, 2},
    {"SelectStatus",            0, 3},
    {"ChangeRole",              0, 5},
    {"ChangeTransferType",      0, 1},
    {"ChangeHireSeasons",       0, 2},
    // clang-format on
};

/// Somebody who presses whatever a page offers.
class RestlessTest : public CareerCase {
protected:
    static int below(int count) { return Random::source().below(count); }

    static int rowsOf(const QObject& screen) {
        const QMetaObject& meta = *screen.metaObject();
        for (int i = 0; i < meta.propertyCount(); ++i) {
            if (const auto* rows = meta.property(i).read(&screen).value<QAbstractListModel*>()) {
                return rows->rowCount();
            }
        }
        return 0;
    }
    std::optional<int> numberFor(const QObject& screen, const QMetaMethod& operation) {
        for (const Choice& choice : choices) {
            if (operation.name() != choice.operation) continue;
            if (!choice.query) return choice.first + below(choice.last - choice.first + 1);
            const int code = value(QString(choice.query) + " ORDER BY random() LIMIT 1").toInt();
            return code ? std::optional(code) : std::nullopt;
        }
        const int rows = operation.parameterNames().value(0) == "index" ? rowsOf(screen) : 0;
        return rows ? std::optional(below(rows)) : std::nullopt;
    }
    void press(QObject& screen) {
        const QMetaObject& meta = *screen.metaObject();
        const int inherited = ManagerScreen::staticMetaObject.methodCount();
        const QMetaMethod operation = meta.method(inherited + below(meta.methodCount() - inherited));
        if (operation.methodType() != QMetaMethod::Method) return;
        pressed_ = QString(meta.className()) + "::" + operation.name();
        if (operation.parameterCount() == 0) {
            operation.invoke(&screen);
        } else if (operation.parameterCount() == 1 && operation.parameterType(0) == QMetaType::Int) {
            if (const auto number = numberFor(screen, operation))
                operation.invoke(&screen, Q_ARG(int, *number));
        }
        while (career->video->panel()->isVisible()) engine.advance(1);
    }
    /// With the rider whose card is open: one of the squad, or of another team.
    void openTalks() {
        constexpr int ownRider = 2;  // a window
        const char* door = career->currentWindow == ownRider ? "OpenRenew" : "OpenHireRider";
        pressed_ = door;
        QMetaObject::invokeMethod(career->screenWith(door), door);
    }
    void expectShownAsStored() {
        SCOPED_TRACE(pressed_.toStdString());
        Connection db(career->db());
        const auto dayFigure = [&](Account account) {
            return -db.value("SELECT Dia FROM Finanzas WHERE Indice = ?", account).toInt();
        };
        const int team = career->UserData.TeamCode;
        ASSERT_EQ(career->balance(), balance());
        ASSERT_EQ(career->currentTokens, balanceOf(db, Account::tokens));
        ASSERT_GE(career->currentTokens, 0);
        ASSERT_EQ(career->squadList.size(),
                  db.value("SELECT count(*) FROM Rider WHERE TeamCode = ?", team).toInt());
        ASSERT_EQ(career->subSquadList.size(),
                  db.value("SELECT count(*) FROM Juvenil WHERE TeamCode = ?", team).toInt());
        ASSERT_EQ(dayFigure(Account::riderWages), RecalculateSquadSalary(db));
        ASSERT_EQ(dayFigure(Account::youthWages), RecalculateSubSalary(db));
        ASSERT_EQ(dayFigure(Account::fleetAndMaterial), CalculateFleetCost(db) + CalculateMaterialCost(db));
        ASSERT_EQ(balance() - db.value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < 16").toInt(),
                  notInAccounts_);
        ASSERT_FALSE(career->failurePanel()->isOpen());
    }

    int notInAccounts_ = 0;  // of the balance
    QString pressed_;
};

}  // namespace

TEST_F(RestlessTest, WhateverIsPressedTheClubsBooksHold) {
    SeededRandom random(11);
    const RandomScope scope(random);
    run("UPDATE Finanzas SET Temporada = 300 WHERE Indice = 17; UPDATE Rider SET Scouted = 1");
    career->LoadFinancesHome(true);
    notInAccounts_ = balance() - value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < 16").toInt();
    for (const char* door :
         {"OpenSquad", "OpenSubSquad", "OpenTraining", "OpenTrainingCamp", "OpenStaffPanel", "OpenSponsors",
          "OpenMerch", "OpenFleets", "OpenMaterial", "OpenScoutTween", "OpenMarketPlace", "OpenPortfolio",
          "OpenClassification", "OpenClub"}) {
        for (int visit = 0; visit < 3; ++visit) {
            QMetaObject::invokeMethod(career->screenWith(door), door);
            for (int i = 0; i < 25 && career->currentWindow != 0; ++i) {
                below(8) == 0 ? openTalks() : press(*career->screenInPlay());
                ASSERT_NO_FATAL_FAILURE(expectShownAsStored());
            }
            while (career->currentWindow != 0) career->Back();
            engine.advance(1);
        }
    }
}
