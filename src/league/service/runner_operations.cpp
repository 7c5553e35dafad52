#include "fair_line_up.h"
#include "league_operation.h"
#include "random.h"
#include "runner_race.h"

#include <algorithm>

HostedRace raceOfRunner(League& league, const LeagueCall& call, const char* raceKey) {
    const HostedRace race = findHostedRace(league, call.number("Grupo"));
    const bool isIt = race.code != 0 && race.division == call.number("Division") &&
                      race.raceCode == call.number(raceKey) &&
                      (!call.has("Etapa") || race.stageCode == call.number("Etapa"));
    // Whoever was silent may have lost it to another host. Older ones don't say who they are.
    const bool isHis =
        call.has("ServerID") ? call.number("ServerID") == race.machine : race.asksEvery == olderHostsAskEvery;
    if (!isIt || !isHis) throw BadValue();
    return race;
}

namespace {

constexpr int noRider = -1;

HttpAnswer emptyList(League&, const LeagueCall&) { return {LeagueAnswer::runnerList({})}; }

/// The skills that the runner reckons with, from what each kind of road asks of the rider.
AnswerRecord runnersRider(const LeagueRider& rider, int form) {
    constexpr int blocks = 14;  // of five days each
    const QString forms = QStringList(blocks, QString::number(form)).join('!');
    const QString rested = QStringList(blocks, "0").join('!');
    const bool isComputers = rider.TeamCode <= lastComputerTeam;

    AnswerRecord it;
    it.add("Codigo", rider.RiderCode).add("Nombre", rider.Name).add("Apellido", rider.Surname);
    it.add("Condicion", 100).add("Equipo", rider.TeamCode).add("Forma", forms).add("Fatiga", rested);
    it.add("Moral", 100).add("Regularidad", rider.Mult4).add("Resistencia", rider.Mult3);
    it.add("Recuperacion", rider.Mult4).add("MediaMontana", rider.Mult4).add("Llano", rider.Mult2);
    it.add("Contrareloj", timeTrialOf(rider));
    it.add("AltaMontana", rider.Mult5).add("Colocacion", rider.Mult1).add("Paves", rider.Mult2);
    it.add("Descenso", rider.Mult0).add("Sprint", rider.Sprint).add("Explosividad", rider.Explosiveness);
    it.add("Combatividad", rider.Average).add("PropLesion", 20).add("PropCaidas", 20).add("Ambicion", 50);
    it.add("isBot", isComputers ? 1 : 0).add("Media", rider.Average).add("Especialidad", rider.Spec);
    return it;
}

/// The riders, as they stand: from now on nobody else can join.
HttpAnswer runnersRiders(League& league, const LeagueCall& call) {
    constexpr int worstForm = 30;
    constexpr int bestForm = 90;
    constexpr std::uint64_t ridersInAll = 1ULL << 32U;
    const HostedRace race = raceOfRunner(league, call, "Codigo");
    if (race.state == closedRace && !hasResult(league, race)) throw BadValue();
    if (race.state == openRace) {
        league.tables.run("UPDATE Races SET Status = ? WHERE Code = ?", int{riddenRace}, race.code);
        league.tables.run("DELETE FROM Seats WHERE Race = ? AND HeldUntil IS NOT NULL", race.code);
    }
    QList<AnswerRecord> records;
    for (const LeagueRider& rider : ridersOf(league, race)) {
        // A host that asks again gets the same form.
        SeededRandom day(static_cast<std::uint64_t>(race.code) * ridersInAll +
                         static_cast<std::uint64_t>(rider.RiderCode));
        records.append(runnersRider(rider, day.between(worstForm, bestForm)));
    }
    return {LeagueAnswer::runnerList(records)};
}

HttpAnswer road(League& league, const LeagueCall& call) {
    const HostedRace race = findHostedRace(league, call.number("CodigoCarrera"), call.number("Etapa"));
    if (race.code == 0) throw BadValue();
    QList<AnswerRecord> records;
    for (const auto& point : league.worlds.of(race.division).road(race.raceCode, race.stageCode)) {
        AnswerRecord& record = records.emplaceBack();
        record.add("KM", point.km).add("Pendiente", point.slope).add("TipoPunto", point.kind);
        record.add("NombrePunto", point.name).add("PasatakoZiklistak", 0);
    }
    return {LeagueAnswer::runnerList(records)};
}

/// The same in both worlds
HttpAnswer raceFacts(League& league, const LeagueCall& call) {
    constexpr int oneDayRace = 3;  // in whose tactics one rider goes for the stage and for the race
    const FullRaceItem& race = league.worlds.men.race(call.number("Codigo"));
    if (race.RaceCode == 0) throw BadValue();
    AnswerRecord record;
    record.add("Categoria", race.Category).add("Tipo", race.Stages == 1 ? oneDayRace : 1).add("LMP", 0);
    return {LeagueAnswer::runnerList({record.add("PerfilesPorEtapa", race.StageProfiles)})};
}

/// The riders of a race by team.
QMap<int, QList<LeagueRider>> teamsOf(League& league, const HostedRace& race) {
    QMap<int, QList<LeagueRider>> teams;
    for (const LeagueRider& rider : ridersOf(league, race)) teams[rider.TeamCode].append(rider);
    return teams;
}

/// Nobody's material or staff helps him here.
HttpAnswer bonuses(League& league, const LeagueCall& call) {
    QList<QStringList> pieces;
    for (const int team : teamsOf(league, raceOfRunner(league, call, "CodigoCarrera")).keys()) {
        pieces.append({QString::number(team), "1", "1", "0", "0", "1"});
    }
    return {LeagueAnswer::pieces(pieces)};
}

/// Nobody plans his race beforehand, so every team rides for the one whom the road suits best. On the flat,
/// the next best lead him out. Sprints and summits on the way are for the best at these.
HttpAnswer strategies(League& league, const LeagueCall& call) {
    const HostedRace race = raceOfRunner(league, call, "CodigoCarrera");
    const QString& profiles = league.worlds.of(race.division).race(race.raceCode).StageProfiles;
    const int profile = StageType::of(profiles, race.stageCode);
    const auto suits = profile == StageType::cobbles || profile == StageType::flat ? &LeagueRider::Sprint
                                                                                   : &LeagueRider::Mult4;

    QList<AnswerRecord> records;
    const auto teams = teamsOf(league, race);
    for (auto team = teams.begin(); team != teams.end(); ++team) {
        const auto ablest = [&](int LeagueRider::*value) {
            return std::ranges::max_element(*team, {}, value)->RiderCode;
        };
        QList<LeagueRider> riders = *team;
        const auto best = [&](int LeagueRider::*value) {
            const auto found = std::ranges::max_element(riders, {}, value);
            return found == riders.end() ? noRider : riders.takeAt(found - riders.begin()).RiderCode;
        };
        const int leader = best(suits);
        AnswerRecord& record = records.emplaceBack();
        record.add("CodigoEquipo", team.key()).add("Codigo", team.key()).add("DisputarGeneral", leader);
        for (const char* name : {"ProtegerLider1", "ProtegerLider2", "ProtegerLider3"})
            record.add(name, noRider);
        record.add("DisputarEtapa", leader);
        for (const char* name : {"LanzarSprint1", "LanzarSprint2", "LanzarSprint3"}) {
            record.add(name, best(&LeagueRider::Launcher));
        }
        record.add("PuntosMontaña", ablest(&LeagueRider::Mountain));
        record.add("PuntosReg", ablest(&LeagueRider::Sprint));
    }
    return {LeagueAnswer::runnerList(records)};
}

}  // namespace

std::span<const LeagueOperation> runnerOperations() {
    using enum LeagueAccess;
    static constexpr LeagueOperation operations[] = {
        {"GetCyclists", host, "", "NF", "NF", runnersRiders},
        {"ObtenerInformacionCarreraCompleta", host, "", "NF", "NF", road},
        {"GetRaceInfo", host, "", "NF", "NF", raceFacts},
        {"ObtenerMultiplicadorGeneralEquipos", host, "", "NF", "NF", bonuses},
        {"ObtenerTodasEstrategiasDeCarrera", host, "", "NF", "NF", strategies},
        // A race has one stage, time trials need no strategy, and no screen plans orders.
        {"CargarClasificacionCarreraActual", host, "", "NF", "NF", emptyList},
        {"ObtenerTodasEstrategiasContrarreloj", host, "", "NF", "NF", emptyList},
        {"AccionesCarreraEquipos", host, "", "NF", "NF", emptyList},
        // Seats keep riders from riding twice.
        {"BloqueoCiclistasCarrera", host, "", "NF", "NF", nothingToDo},
    };
    return operations;
}
