#pragma once

#include "race_texts.h"
#include "runner_clock.h"
#include "runner_records.h"
#include "runner_tasks.h"
#include "web.h"

#include <QStringList>

#include <functional>
#include <memory>

class Random;

/// How a runner reaches the league's service. `fetch` sends a GET request and fills its answer in later:
///
///     {.mainPath = path, .altPath = path, .fetch = [&](const QString& address) { return web.get(address); }}
struct RunnerAccess {
    QString mainPath;  ///< before the names of the operations
    QString altPath;   ///< the same, for timed orders and results
    int dia = 2;       ///< day of the league: picks the form of the riders
    std::function<std::shared_ptr<WebRequest>(const QString& address)> fetch;
};

/// Runs one stage of the league on a race host: loads it from the league's service, rides it and posts the
/// result.
///
/// It has no timer: the host calls `second` once a second, as long as the runner isn't `closed`. With the
/// same answers, the same seed and the same orders, a race runs the same again. So a host that was stopped
/// can take it up: it loads and starts the race as before and hands over the journal that it has kept.
class LeagueRunner {
public:
    enum Status { waiting = -1, running = 1, over = 2 };

    /// `name` is "division-group-race-stage". `chance` must outlive the runner.
    LeagueRunner(const QString& name, RunnerAccess access, Random& chance);
    virtual ~LeagueRunner() = default;
    LeagueRunner(const LeagueRunner&) = delete;
    LeagueRunner& operator=(const LeagueRunner&) = delete;

    void GetRaceCyclists();  ///< starts to load
    bool loaded() const { return load_ == Load::done; }
    bool failed() const { return load_ == Load::failed; }  ///< the service has sent something unreadable

    void CreateUsers(const QString& usuarios);  ///< team codes, joined with "-"
    void changeServerSpeed(int speed);          ///< seconds of the race for each second of the host
    virtual int startSpeed() const = 0;         ///< the one that suits the stage, once it is loaded
    void pause();
    void StartRace();              ///< once it is loaded
    void second();                 ///< of the host's clock
    virtual void EndOfRace() = 0;  ///< at once; whoever is on the road doesn't finish

    Status status() const { return status_; }
    bool closed() const { return closed_; }  ///< the service knows all; the host can drop the runner
    int raceCurrentSpeed() const { return clock_.raceCurrentSpeed; }

    // What the host publishes after each second
    QByteArray raceString() const { return raceText(riders()); }
    QByteArray groupString() const { return groupText(groups()); }
    QByteArray playerString(const std::function<bool(int)>& isConnected) const {
        return playerText(ataquesPorUsuario_, isConnected);
    }
    /// "-1" before the start, "OVER" after the end.
    QByteArray currentRaceStatus() const;

    /// Everybody is in, or the race was ended.
    bool hasResult() const { return hasResult_; }
    const std::vector<ClassifiedRider>& result() const { return result_; }
    OnlineEndData endData() const { return endDataOf(result_); }

    /// Whatever was told to the race since its start, a line each. New ones come last.
    const QStringList& journal() const { return journal_; }
    /// Seconds since the start.
    int seconds() const { return seconds_; }
    /// Right after the start: runs on to where the race was after so many seconds.
    void takeUp(const QStringList& journal, int seconds);

protected:
    /// What the first questions to the service have brought.
    struct Stage {
        QList<CyclistData> basicCyclists;
        QList<PuntoEtapaItem> raceData;
        CarreraItem race;
        int profile = 0;  ///< the stage's digit
    };
    /// The body of an answer, when it has come.
    struct AnswerWait : TaskWait {
        std::shared_ptr<WebRequest> request;
        QByteArray await_resume() const {
            TaskWait::await_resume();
            return request->body;
        }
    };

    virtual Task ReadRace() = 0;
    virtual void ride() = 0;  ///< for a second of the host
    virtual std::vector<PublishedRider> riders() const = 0;
    virtual std::vector<PublishedGroup> groups() const = 0;
    virtual QByteArray runningStatus() const { return raceString(); }
    virtual void repeat(const QStringList& words) = 0;  ///< a line of the journal

    /// Asks for an operation: ask("GetRaceInfo?Codigo=", raceID_).
    template <class... Parts>
    AnswerWait ask(const Parts&... parts) const {
        return askAt(access_.mainPath, joined(parts...));
    }
    AnswerWait askAt(const QString& path, const QString& operation) const;
    template <class... Parts>
    static QString joined(const Parts&... parts) {
        QString text;
        (add(text, parts), ...);
        return text;
    }
    Task readStage();
    Task readEarlierStages();  ///< takes riders out who are out of the race
    void note(const QString& words);
    void run(Task task) { tasks_.run(std::move(task)); }
    /// Posts the result.
    void finish(std::vector<ClassifiedRider> result);

    RunnerAccess access_;
    Random& chance_;
    RunnerClock clock_;
    std::vector<RunnerUser> ataquesPorUsuario_;
    Stage stage_;
    int division_ = 0, grupo_ = 0, raceID_ = 0, stageNumber_ = 0;
    int tipoEtapa_ = -1;

private:
    enum class Load { none, running, done, failed };

    static void add(QString& text, int number) { text += QString::number(number); }
    static void add(QString& text, const QString& part) { text += part; }

    Task load();
    Task post(QString operation);
    Task WriteClas(QString clas, QString changes);
    Task Morralla(QString clas);
    Task TotalClose();
    QString stageKeys() const;

    RunnerTasks tasks_;
    Load load_ = Load::none;
    Status status_ = waiting;
    bool closed_ = false;
    bool hasResult_ = false;
    bool isOver_ = false;
    int seconds_ = 0;
    QStringList journal_;
    QString lockedCyclists_;
    std::vector<ClassifiedRider> result_;
};
