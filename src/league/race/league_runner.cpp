/*
 * Takes a league stage from loading through riding to the posts of its result. Loading and posting
 * are coroutines that wait for answers, and the host's call of second drives both them and the
 * race. The race can start only after a successful load, and finish is what sets off the posts.
 * Speed changes and pauses during the race go into a journal with their second, from which takeUp
 * can run the same race again.
 */
#include "league_runner.h"

#include "failure.h"
#include "log.h"
#include "random.h"
#include "runner_answers.h"

LeagueRunner::LeagueRunner(const QString& name, RunnerAccess access, Random& chance)
    : access_(std::move(access)), chance_(chance) {
    // "3-12-845-2" gives division 3, group 12, race 845 and stage 2. A missing, extra or
    // non-numeric part throws, so no runner exists with half a name.
    const QStringList parts = name.split('-');
    int* const numbers[] = {&division_, &grupo_, &raceID_, &stageNumber_};
    bool isWell = parts.size() == std::ssize(numbers);
    for (int i = 0; isWell && i < std::ssize(numbers); ++i) *numbers[i] = parts[i].toInt(&isWell);
    if (!isWell) throw Failure("No name of a league race: " + name);
}

// Loading

void LeagueRunner::GetRaceCyclists() {
    // Failed isn't excluded, so the host may try again after a failure, as long as the race hasn't
    // started.
    if (load_ == Load::running || status_ != waiting) return;
    load_ = Load::running;
    run(load());
}

Task LeagueRunner::load() {
    try {
        co_await ReadRace();
        load_ = Load::done;
    } catch (...) {
        load_ = Load::failed;
        throw;
    }
}

LeagueRunner::AnswerWait LeagueRunner::askAt(const QString& path, const QString& operation) const {
    Log::write(path + operation);
    const auto request = access_.fetch(path + operation);
    // The wait shares ownership of the request, which keeps the body alive until the coroutine
    // reads it.
    return {answer(request), request};
}

Task LeagueRunner::readStage() {
    const QByteArray riders =
        co_await ask("GetCyclists?Codigo=", raceID_, "&Division=", division_, "&Grupo=", grupo_);
    stage_.basicCyclists = readItems<CyclistData>(riders);
    co_await ask("BloqueoCiclistasCarrera?Ciclistas=", lockedCyclists_, "&TipoBloqueo=1");
    const QByteArray route =
        co_await ask("ObtenerInformacionCarreraCompleta?CodigoCarrera=", raceID_, "&Etapa=", stageNumber_);
    stage_.raceData = readItems<PuntoEtapaItem>(route);
    if (stage_.raceData.size() < 2) throw Failure(joined("Race ", raceID_, " has no route"));
    const QByteArray info = co_await ask("GetRaceInfo?Codigo=", raceID_);
    const QList<CarreraItem> races = readItems<CarreraItem>(info);
    // Stages count from 1 but the profile digits from 0: with "213", stage 2 reads the digit at
    // index 1 and gets profile 1. This check keeps that index within the text.
    if (races.isEmpty() || races.first().PerfilesPorEtapa.size() < stageNumber_ || stageNumber_ < 1) {
        throw Failure(joined("Race ", raceID_, " has no stage ", stageNumber_));
    }
    stage_.race = races.first();
    stage_.profile = stage_.race.PerfilesPorEtapa[stageNumber_ - 1].digitValue();
}

Task LeagueRunner::readEarlierStages() {
    const QByteArray stages = co_await ask("CargarClasificacionCarreraActual?Division=", division_,
                                           "&Grupo=", grupo_, "&Carrera=", raceID_);
    for (const ClasItem& stage : readItems<ClasItem>(stages)) {
        const QList<int> out = ridersOut(stage.Clasificacion);
        stage_.basicCyclists.removeIf([&](const CyclistData& rider) { return out.contains(rider.Codigo); });
    }
    for (const CyclistData& rider : stage_.basicCyclists)
        lockedCyclists_ += QString::number(rider.Codigo) + '!';
}

// The race

void LeagueRunner::CreateUsers(const QString& usuarios) {
    for (const QString& team : usuarios.split('-', Qt::SkipEmptyParts)) {
        ataquesPorUsuario_.push_back({.Codigo = team.toInt()});
    }
}

void LeagueRunner::StartRace() {
    if (!loaded() || status_ != waiting) return;
    status_ = running;
}

void LeagueRunner::changeServerSpeed(int speed) {
    note("speed " + QString::number(speed));
    clock_.changeServerSpeed(speed);
}

void LeagueRunner::pause() {
    note("pause");
    clock_.paused = !clock_.paused;
}

void LeagueRunner::second() {
    // Comes before the return, because loading needs it before the start, and the posts and their
    // waits need it after the result.
    tasks_.second();
    if (status_ != running || hasResult_) return;
    ++seconds_;
    for (RunnerUser& user : ataquesPorUsuario_) user.ordersNow = 0;
    clock_.CalculateRemoteTime();
    ride();
}

QByteArray LeagueRunner::currentRaceStatus() const {
    return status_ == waiting ? "-1" : isOver_ ? "OVER" : runningStatus();
}

// The journal

void LeagueRunner::note(const QString& words) {
    // Orders given before the start aren't kept, so the host has to give them again before it
    // calls takeUp.
    if (status_ == running) journal_.append(QString::number(seconds_) + ' ' + words);
}

void LeagueRunner::takeUp(const QStringList& journal, int seconds) {
    for (const QString& line : journal) {
        // For "12 speed 30" the race first runs until seconds_ is 12, then the speed changes,
        // before second 13 is ridden. The calls write their own lines again, which rebuilds
        // journal_.
        const QStringList words = line.split(' ');
        while (seconds_ < words.first().toInt() && status_ == running && !hasResult_) second();
        if (words.value(1) == "speed") {
            changeServerSpeed(words.value(2).toInt());
        } else if (words.value(1) == "pause") {
            pause();
        } else {
            repeat(words.mid(1));
        }
    }
    while (seconds_ < seconds && status_ == running && !hasResult_) second();
}

// The end

void LeagueRunner::finish(std::vector<ClassifiedRider> result) {
    // Only the first result counts; a later call neither replaces it nor posts again.
    if (std::exchange(hasResult_, true)) return;
    result_ = std::move(result);
    run(WriteClas(classificationText(result_), changesText(result_)));
}

QString LeagueRunner::stageKeys() const {
    return joined("Division=", division_, "&Grupo=", grupo_, "&Carrera=", raceID_, "&Etapa=", stageNumber_);
}

/// What is lost on the way is sent again; then the race goes on to its end without it.
Task LeagueRunner::post(QString operation) {
    constexpr int attempts = 3;
    constexpr int pause = 5;  // s
    for (int attempt = 1; attempt <= attempts; ++attempt) {
        Log::write(access_.altPath + operation);
        const auto request = access_.fetch(access_.altPath + operation);
        co_await answer(request);
        if (request->succeeded()) co_return;
        Log::error("The league's service can't be reached: " + request->error);
        if (attempt < attempts) co_await ::seconds(pause);
    }
}

// The texts are taken by value, since the coroutine goes on after finish has returned and its
// temporaries are gone.
Task LeagueRunner::WriteClas(QString clas, QString changes) {
    co_await post("InsertarClasificacion?" + stageKeys() + "&Clasificacion=" + clas);
    co_await post(joined("CalculoMejoras?Corredores=", changes, "&", stageKeys(), "&TipoEtapa=", tipoEtapa_));
    co_await post("BloqueoCiclistasCarrera?Ciclistas=" + lockedCyclists_ + "&TipoBloqueo=0");
    co_await post("CerrarCarrera?" + stageKeys());
    // Set before the wait of 3 seconds, while currentRaceStatus still gives the last running
    // status; "OVER" follows with isOver_.
    status_ = over;
    run(Morralla(clas));
    co_await ::seconds(3);
    isOver_ = true;
}

/// What the service works out later.
Task LeagueRunner::Morralla(QString clas) {
    const int wait = chance_.between(60, 359);
    Log::write(QString("The service gets the last of it in %1 seconds").arg(wait));
    co_await ::seconds(wait);
    co_await post(joined("CalculoHitos?Division=", division_, "&Grupo=", grupo_, "&CodigoCarrera=", raceID_,
                         "&Etapa=", stageNumber_, "&ClasificacionEtapa=", clas));
    co_await post("MeteMorralla?" + stageKeys() + "&Clasificacion=" + clas);
    co_await ::seconds(400);
    co_await TotalClose();
}

Task LeagueRunner::TotalClose() {
    co_await post("CerrarCarreraTotal?" + stageKeys());
    // Comes last of all, since the host may drop the runner, and its waiting tasks with it, once
    // this is set.
    closed_ = true;
}
