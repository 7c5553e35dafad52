#pragma once

#include "home_figures.h"
#include "home_notice.h"
#include "hub_screen.h"
#include "rows.h"

/// The training camp that is under way. Without a name there is none.
struct HomeCamp {
    Q_GADGET
    QML_VALUE_TYPE(homeCamp)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(int daysLeft MEMBER daysLeft)
    Q_PROPERTY(double progress MEMBER progress)
public:
    QString name;
    int type = 0;  ///< 1 medium mountains, 2 high mountains, else flat
    int daysLeft = 0;
    double progress = 0;  ///< 0 to 1
    bool operator==(const HomeCamp&) const = default;
};

/// Headquarters' home page: what waits for a decision, what is under way, and how the season stands. All of
/// it is read again by `MyUpdate`.
class HomeControl : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<HomeNotice> decisions MEMBER decisions_ NOTIFY refreshed)

    // How full each room is
    Q_PROPERTY(QString squad MEMBER squad_ NOTIFY refreshed)
    Q_PROPERTY(QString nextSquad MEMBER nextSquad_ NOTIFY refreshed)
    Q_PROPERTY(QString youthSquad MEMBER youthSquad_ NOTIFY refreshed)
    Q_PROPERTY(QString staff MEMBER staff_ NOTIFY refreshed)
    Q_PROPERTY(QString sponsors MEMBER sponsors_ NOTIFY refreshed)
    Q_PROPERTY(QString fleets MEMBER fleets_ NOTIFY refreshed)
    Q_PROPERTY(int unread MEMBER mensajesCont NOTIFY refreshed)
    Q_PROPERTY(int prizes MEMBER hitosCont NOTIFY refreshed)

    // What is under way
    Q_PROPERTY(bool hasScout MEMBER hasScout_ NOTIFY refreshed)
    Q_PROPERTY(bool canScoutLeave READ canScoutLeave NOTIFY refreshed)
    Q_PROPERTY(int scoutDays MEMBER scoutDays_ NOTIFY refreshed)
    Q_PROPERTY(double scoutProgress READ scoutProgress NOTIFY refreshed)
    Q_PROPERTY(int finds MEMBER finds_ NOTIFY refreshed)
    Q_PROPERTY(HomeCamp camp MEMBER camp_ NOTIFY refreshed)
    Q_PROPERTY(QList<BikeWork> bikes MEMBER bikes_ NOTIFY refreshed)

    Q_PROPERTY(QAbstractListModel* standings READ standings CONSTANT)
    Q_PROPERTY(int ownPlace MEMBER ownPlace_ NOTIFY refreshed)
    Q_PROPERTY(QAbstractListModel* raceStandings READ raceStandings CONSTANT)
    Q_PROPERTY(bool hasRace READ hasRace NOTIFY refreshed)
    Q_PROPERTY(QString raceName READ raceName NOTIFY refreshed)
public:
    int mensajesCont = 0;  ///< unread messages
    int hitosCont = 0;     ///< milestones whose prize waits
    int CodigoOjeado = 0;  ///< the rider whose scouting report is ready, 0 for none

    /// What can't be read stays as it was, with a line in the log.
    void MyUpdate();
    /// The same where squads and staff have just been read.
    void showWarnings();

    /// Opens the card of the rider whose report is ready.
    Q_INVOKABLE void OpenReport();
    /// The report on a rider has been seen: his card was opened, from wherever.
    void QuitarAvisoScout(int riderCode);
    /// Opens the classifications of the race that the page tells of.
    Q_INVOKABLE void OpenRace();

    const QList<HomeNotice>& decisions() const { return decisions_; }
    bool canScoutLeave() const;    ///< and be back before the season ends
    double scoutProgress() const;  ///< 0 to 1, or below 0 while nobody is looked for
    QAbstractListModel* standings() { return &standings_; }
    QAbstractListModel* raceStandings() { return &raceStandings_; }
    bool hasRace() const { return race_[0] != 0; }
    const QString& raceName() const { return raceName_; }

signals:
    void refreshed();

private:
    void findDebt();
    void findReport();
    void findSeason();
    void AvisoContratarCiclistasProximaTemporada();
    void AvisoContratarCiclistas();
    void ActualizarNumeroJuveniles();
    void AvisoMensajes();
    void AvisoHitos();
    void AvisosPersonal();
    void AvisoPatroc();
    void AvisoMaterial();
    void TransportesContratados();
    void AvisoMerchandising();
    void ProgresoOjeador();
    void ProgresoStage();
    void ClasificacionUCIHome();
    void ClasificacionCarreraHome();
    QList<HomeStanding> bestInRace() const;
    void tell(const std::optional<HomeNotice>& notice);

    QList<HomeNotice> decisions_;
    QString squad_, nextSquad_, youthSquad_, staff_, sponsors_, fleets_;
    bool hasScout_ = false;
    int scoutDays_ = 0;  // left; 0 while nobody is looked for
    int finds_ = 0;      // young riders who wait to be signed
    HomeCamp camp_;
    QList<BikeWork> bikes_;
    Rows<HomeStanding> standings_;
    int ownPlace_ = 0;
    Rows<HomeStanding> raceStandings_;
    std::array<int, 2> race_{};  // the club's last one of today, or else the last one, with its stage
    QString raceName_;
};
