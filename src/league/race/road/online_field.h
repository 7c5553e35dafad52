#pragma once

#include "passing_times.h"
#include "race_duration.h"
#include "race_texts.h"
#include "runner_clock.h"
#include "runner_records.h"

#include <array>
#include <deque>
#include <functional>
#include <initializer_list>
#include <optional>
#include <span>
#include <vector>

class Random;

/// What a rider does. Codes marked "waits" are those of riders whose group decides how to answer an attack.
namespace OnlineOrder {
enum Code {
    inGroup = 0,
    attack = 1,
    attackAway = 2,  ///< ahead of his group
    inGroupWaits = 3,
    answer = 4,
    answerAway = 5,
    pull = 6,
    pullWaits = 7,
    echelon = 8,
    echelonWaits = 9,
    joinBreaks = 10,
    joinBreaksWaits = 11,
    joinBreaksAway = 12,
    hold = 13,  ///< pulls so that the gap to the head stays
    holdWaits = 14,
    exhausted = 100,
    finished = 200,
    first = 201,
    second = 202,
    third = 203,
    fallen = 300,
    hurt = 400,  ///< rides on
    abandoned = 450,
    notFinished = 500,
};

// What a rider can be doing when he is told so. Players are offered what their race's host takes.
inline constexpr std::initializer_list<int> answersFrom = {inGroupWaits, pullWaits, echelonWaits, holdWaits};
inline constexpr std::initializer_list<int> echelonsFrom = {inGroup, pull, pullWaits, joinBreaks, hold};
}  // namespace OnlineOrder

/// A rider on the road. Efforts are shares of what he can do.
struct CyclistStatus {
    int Codigo = 0, CodigoEquipo = 0;
    float Position = 0, OldPosition = 0;  ///< m from the start
    float Speed = 0;                      ///< m/s
    int Group = 1;                        ///< 1 is at the head; finished groups come first
    float Condicion = 100;
    float Explosividad = 100;
    float Esfuerzo = 0.7F;
    float EsfuerzoTirar = 0.7F;  ///< as told
    float EsfuerzoMaximo = 1;
    bool Descuelgue = false;       ///< can't keep up with his group
    int PotencialTiro = 0;         ///< how hard he pulls
    bool TiroActivo = false;       ///< takes turns at the head of his group
    int tiempoTiro = -1;           ///< s behind the head, of one who holds a gap
    bool restsOnceCaught = false;  ///< pulls by himself, until he is caught or rides in the largest group
    int Offset = 1;                ///< lane 1 to 9
    float ExplosividadAtributo = 0, ColocAmbicion = 0;
    float MultLanzador = 0, MultSprint = 0, MultMontana = 0;
    std::array<float, 7> MultAtributos = {};  ///< percent, by slope class
    float MultFatiga = 1;
    float TotalTime = 0;  ///< s
    OnlineOrder::Code OrderStatus = OnlineOrder::inGroup;
    bool DisputarEtapa = false, DisputarGeneral = false, ProtegerLider = false, LanzarSprint = false;
    bool DisputarMontana = false, DisputarRegularidad = false;
    int PuntosMontana = 0, PuntosRegularidad = 0;
    int PropLesion = 0;                                ///< percent
    OnlineOrder::Code KMCaida = OnlineOrder::inGroup;  ///< what he did before he fell
    bool lesion = false;
    int segundosCaida = 40;  ///< s that he still lies on the ground
    std::vector<AccionItem> acciones;
    std::vector<const CyclistStatus*> leftBehind;  ///< by his last attack
};

struct GroupItem {
    int TiempoGrupoLiderSecs = 0;  ///< behind the head
    int NumeroCiclistas = 0;
    int NumeroTiradores = 0;
    float Velocidad = 0, VelExtra = 0;  ///< m/s; what taking turns adds
    bool BonusRelevo = false;
    bool Finished = false;
    bool HasGivenUp = false;
    int ZoneMult = -1;   ///< slope class
    int Pendiente = 0;   ///< percent
    float posLider = 0;  ///< m
};

/// An attack, from the order to the end of the effort.
struct OnlineAttack {
    CyclistStatus* attackingMan = nullptr;
    bool tirarDespues = false;                     ///< he pulls when it is over
    int second = 0;                                ///< on the host's clock
    std::vector<CyclistStatus*> mainTempGroup;     ///< who rode with him
    std::vector<CyclistStatus*> escapedTempGroup;  ///< who has got away
};

/// A road race of the league in the middle of it: what all of its rules read and write.
struct OnlineField {
    OnlineField(RunnerClock& hostClock, std::vector<RunnerUser>& users, Random& source)
        : clock(hostClock), ataquesPorUsuario(users), chance(source) {}

    RunnerClock& clock;
    std::vector<RunnerUser>& ataquesPorUsuario;
    Random& chance;

    QList<PuntoEtapaItem> raceData;
    QList<PuntoEtapaItem> puntosEspeciales;  ///< where there are still points to win

    std::deque<CyclistStatus> riders;
    std::vector<CyclistStatus*> cyclistStatus;  ///< by group, in each the strongest puller first
    std::vector<CyclistStatus*> cyclistClas;    ///< in the order of arrival
    std::vector<GroupItem> groupData;           ///< of the last tick; those that have finished first
    std::vector<GroupItem> finishedGroups;
    PassingTimes passingTimes{0};
    std::optional<OnlineAttack> attack;

    int time = 0;      ///< s since the start
    int kmOfHead = 0;  ///< where the computer teams have last looked whom to chase
    bool firstFinished = false;
    bool Last10k = false;
    int currentExtra = 0;  ///< s since the first finish

    std::function<void(int rider, int pointKind)> onSpecialWinner = [](int, int) {};

    int raceDistance() const { return 500 * static_cast<int>(raceData.size() - 1); }  ///< m
    CyclistStatus* rider(int code);
    RunnerUser* user(int team);
    int largestGroup() const;  ///< on the road; 0 if nobody is there
    GroupItem& groupOf(const CyclistStatus& rider) { return groupData[rider.Group - 1]; }
    const GroupItem& groupOf(const CyclistStatus& rider) const { return groupData[rider.Group - 1]; }
};

inline bool isComputer(const CyclistStatus& rider) { return rider.CodigoEquipo <= lastComputerTeam; }
inline bool hasFinished(const CyclistStatus& rider) {
    return rider.OrderStatus >= OnlineOrder::finished && rider.OrderStatus <= OnlineOrder::third;
}
/// Takes no orders any more, or not for now.
inline bool isStopped(const CyclistStatus& rider) { return rider.OrderStatus >= OnlineOrder::exhausted; }
/// Is in the middle of an attack, ahead of the others.
inline bool isAway(const CyclistStatus& rider) {
    return rider.OrderStatus == OnlineOrder::attackAway || rider.OrderStatus == OnlineOrder::answerAway ||
           rider.OrderStatus == OnlineOrder::joinBreaksAway;
}
bool isPulling(const CyclistStatus& rider);

inline constexpr int extraTime = 9000;  ///< s after the winner in which riders can finish
// Once the first 15 are in, or after so many seconds, nobody watches the others: the race hurries to its end.
inline constexpr int placesThatCount = 15;
inline constexpr int longestWait = 2400;
inline constexpr int lastSpeed = 200;
inline constexpr float idleEffort = 0.7F;  ///< of a rider without orders

// The start
CyclistStatus preparedRider(const CyclistData& rider, const QList<Multiplicador>& multipliers, int dia,
                            Random& chance);
void planCrash(OnlineField& race, CyclistStatus& rider, const CyclistData& data);
void applyStrategies(OnlineField& race, const QList<EstrategiaItem>& strategies);
/// For whom computer teams ride at the finish: for those of their own plans, but for those whom the service
/// proposes if they have none, and in the mountains, where their plans only know sprinters.
void agreeOnSprinters(std::span<EstrategiaItem> proposed, std::span<EstrategiaItem> own, bool inMountains);

// A tick, in this order
void scoreSpecialPoints(OnlineField& race);
void advance(OnlineField& race, int seconds);
void takeTimedOrders(OnlineField& race);
void formGroups(OnlineField& race);
void setSpeeds(OnlineField& race);

// What riders can do
/// Who has no strength left gets some back while he takes it easy, unless `canRecover` is false.
void actualizarCondicion(CyclistStatus& rider, bool canRecover = true);
void actualizarExplosividad(CyclistStatus& rider);
/// The effort in percent that lasts to the finish: 50 to 100.
int estimacionEsfuerzo(const OnlineField& race, const CyclistStatus& rider);
/// In m/s, on a road of a slope class, for the few seconds of an attack or a sprint.
float attackSpeedOf(const CyclistStatus& rider, int zone);
