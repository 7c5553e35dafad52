/*
 * Fetches a list from the web service, turns each JSON item into a record and hands it to
 * `sqLite`, which stores it. `start` picks the way: points wait for a timer's turn, teams and
 * riders begin at once. All ways meet in `importAll`, where `download` fills `document_` and the
 * counts gather in `soFar_`. Only at the end are these copied to `outcome`, so whoever waits for
 * it sees finished numbers. `sqLite` and `service` must be set before the work begins.
 */
#include "mega_shit_volcator.h"

#include "club_records.h"
#include "engine.h"
#include "race_records.h"
#include "rider_records.h"
#include "skills.h"
#include "web.h"

#include <QJsonDocument>

namespace {

constexpr int lastRace = 74;

/// The service sends its list as a text within its answer.
QByteArray cleaned(const QByteArray& answer) {
    // {"d":"[{\"KM\":1}]"} becomes {"d":[{"KM":1}]}. The backslashes go first; then the quotes
    // around the brackets are dropped, which makes the text a real array.
    QByteArray text = answer;
    return text.replace("\\", "").replace("]\"", "]").replace("\"[", "[");
}

// A field that is missing or isn't a number gives 0, as `toInt` does in the functions below. The
// writers take such a 0 for "not told" where they can fill the gap.
float real(const QJsonValue& value) { return static_cast<float>(value.toDouble()); }

RaceItem pointIn(const QJsonValue& item) { return {.Code = item["Indice"].toInt(), .Km = real(item["KM"])}; }

TeamItem teamIn(const QJsonValue& item) {
    return {.TeamCode = item["TeamCode"].toInt(),
            .Name = item["Name"].toString(),
            .Abb = item["Abb"].toString(),
            .Category = item["Category"].toInt(),
            .Level = item["Level"].toInt(),
            .Country = item["Country"].toInt(),
            .Region = item["Region"].toInt(),
            .Maillot = item["Maillot"].toInt(),
            .M1 = item["M1"].toString(),
            .M2 = item["M2"].toString(),
            .Culotte = item["Culotte"].toInt(),
            .C1 = item["C1"].toString(),
            .C2 = item["C2"].toString()};
}

RiderItem riderIn(const QJsonValue& item) {
    RiderItem rider;
    rider.RiderCode = item["IdRider"].toInt();
    rider.Name = item["Name"].toString();
    rider.Surname = item["SurName"].toString();
    rider.Age = item["Age"].toInt();
    rider.Country = item["Country"].toInt();
    rider.Region = item["Region"].toInt();
    rider.TeamCode = item["TeamCode"].toInt();
    rider.Spec = item["Spec"].toInt();
    rider.Average = real(item["mediaPro"]);
    for (const Skill& skill : skills) {
        rider.Stats.*skill.value = real(item[QString(skill.column)]);
        // The potential's key is the ability's with "Pot" after it.
        rider.Stats.*skill.potential = real(item[QString(skill.column) + "Pot"]);
    }
    // Paired with `traits` by position, so both must keep the same order and length.
    constexpr std::array names = {"Lealtad", "Profesionalidad", "Ambicion", "Caidas", "Enfermedades",
                                  "Lesion",  "Calor",           "Lluvia",   "Frio"};
    for (size_t i = 0; i < traits.size(); ++i) rider.Stats.*traits[i] = item[QString(names[i])].toInt();
    return rider;
}

}  // namespace

void MegaShitVolcator::start() {
    if (what == Import::points)
        every(2, 12, &MegaShitVolcator::Volcatorum);
    else
        run(importAll());
}

void MegaShitVolcator::Volcatorum() {
    // The counter stops at `lastRace`, and so does the timer.
    if (curr >= lastRace) {
        cancel(&MegaShitVolcator::Volcatorum);
        Log::write(QString("Finaliozado. %1 totales").arg(curr));
    } else {
        ++curr;
    }
    Log::write(QString("Iniciando volcado de %1").arg(curr));
    // Only the first turn starts an import; the later ones just count on and log.
    if (curr == 1) run(importAll());
}

Task MegaShitVolcator::importAll() {
    try {
        switch (what) {
            case Import::points:
                co_await ReadRaceData();
                break;
            case Import::teams:
                co_await readTeamData();
                break;
            case Import::riders:
                co_await readRiderData();
                break;
        }
    } catch (const Failure& failure) {
        // A failed download ends up here, so `outcome` is set after it too and nobody waits in
        // vain.
        soFar_.failure = failure.text();
    }
    outcome = soFar_;
}

Task MegaShitVolcator::download(QString path) {
    // Without a slash at its end, so that the path below doesn't begin with two.
    const QString base = service.toString(QUrl::StripTrailingSlash);
    const auto request = engine().web().get(QUrl(base + "/Server1/KVZ_Manager/ManagerCon.svc/" + path));
    co_await answer(request);
    if (!request->succeeded()) throw Failure(request->error);
    QJsonParseError error;
    // Text that can't be parsed has no "d" either, so the one test below catches both cases, and
    // `error` tells them apart for the message.
    const QJsonValue list = QJsonDocument::fromJson(cleaned(request->body), &error)["d"];
    if (!list.isArray())
        throw Failure("The service's answer can't be read: " +
                      (error.error ? error.errorString() : QString("it holds no list")));
    document_ = list.toArray();
    soFar_.rows = static_cast<int>(document_.size());
    // Lets a frame pass first, since the callers store the whole list without a pause.
    co_await nextFrame();
}

void MegaShitVolcator::stored(bool isStored) {
    if (!isStored) ++soFar_.refused;
}

Task MegaShitVolcator::ReadRaceData() {
    // Taken before the first wait, because the timer raises `curr` while the download runs.
    const int race = curr;
    co_await download(QString("Carreron?CodigoCarrera=%1").arg(race));
    Log::write(QString("Start X%1").arg(race));
    // `as_const` keeps the loop from detaching the shared array.
    for (const QJsonValue& item : std::as_const(document_)) stored(sqLite->InsertPoint(pointIn(item), race));
    Log::write(QString("End X%1").arg(race));
}

Task MegaShitVolcator::readTeamData() {
    co_await download("TeamData");
    Log::write(QString("%1 downloaded").arg(document_.size()));
    for (const QJsonValue& item : std::as_const(document_)) {
        const TeamItem team = teamIn(item);
        Log::write(QString("Inserting %1-%2").arg(team.TeamCode).arg(team.Name));
        stored(sqLite->InsertTeam(team));
    }
}

Task MegaShitVolcator::readRiderData() {
    co_await download("RiderData");
    Log::write(QString("%1 downloaded").arg(document_.size()));
    for (const QJsonValue& item : std::as_const(document_)) {
        RiderItem rider = riderIn(item);
        Log::write("Inserting " + rider.Name + ' ' + rider.Surname);
        // The personal data is stored only if the rider could be completed.
        const bool isThere = sqLite->CompleteRider(rider) && sqLite->InsertRiderPersonal(rider);
        // The insert stands before `isThere`, so the abilities are tried even if the step above
        // failed. A rider counts as refused once, however many of his parts failed.
        stored(sqLite->InsertRiderStats(rider.RiderCode, rider.Stats) && isThere);
    }
}

#include "moc_mega_shit_volcator.cpp"
