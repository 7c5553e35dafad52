/*
 * Takes a report from the typed text to a sent mail, or to a draft on disk when sending fails.
 * `OpenSending` starts `sendEmail`, which waits for the database and then for the delivery, and
 * `MailCallBack` turns the answer into Sent or Failed. Steps change through `show`, which also
 * settles whether the panel may be closed. What is typed is kept in the preferences, so it
 * outlasts the game until it has been sent.
 */
#include "fault_report.h"

#include "device.h"
#include "device_facts.h"
#include "log.h"
#include "mail.h"
#include "preferences.h"
#include "sqlite_control.h"
#include "whole_file.h"

#include <QDir>

namespace {

constexpr double keepingTime = 0.5;  // seconds: a phone may end the game without a word

}  // namespace

void FaultReport::wake() {
    for (const auto& [key, text] : typed_) {
        text->setQuietly(engine().preferences().text(key));
        connect(text, &Control::changed, this, [this] {
            // Each change starts the wait anew, so the preferences are written when typing pauses,
            // not at every letter.
            cancel(&FaultReport::keepTexts);
            after(keepingTime, &FaultReport::keepTexts);
        });
    }
}

void FaultReport::keepTexts() {
    // A sent report is stored as empty, though the fields keep their text until `OpenBuggy` clears
    // them.
    for (const auto& [key, text] : typed_)
        engine().preferences().set(key, step_ == Sent ? QString() : text->text());
}

void FaultReport::OpenBuggy() {
    if (step_ == Sent) empty();
    reportPanel_.open();
}

void FaultReport::CancelBuggy() {
    if (step_ == Writing) empty();
    CloseBuggy();
}

void FaultReport::empty() {
    for (const auto& [key, text] : typed_) text->set({});
    show(Writing, true);
}

void FaultReport::OpenSending() {
    const bool isFilled = !mailText_.text().isEmpty() && !descriptionText_.text().isEmpty();
    // A second press while a mail is under way is ignored, so that it doesn't go out twice.
    if (!isFilled || step_ == Sending) return;
    show(Sending, false);
    // A timer left from an earlier attempt would open the way out too soon: if that one failed
    // after 2 seconds and the player tries again at once, it would fire 3 seconds into the new
    // one.
    cancel(&FaultReport::EnableOK);
    // The player needn't wait longer than this for a slow server; the answer then comes in
    // `bugPopUp_`.
    after(5, &FaultReport::EnableOK);
    run(sendEmail());
}

void FaultReport::EnableOK() { show(static_cast<Step>(step_), true); }

Task FaultReport::sendEmail() {
    co_await manager->sqLite->ForzarcierresDDBB();  // so that the career's file is whole
    const auto delivery = send();
    co_await arrival(delivery);
    MailCallBack(delivery->error);
}

QString FaultReport::address() const { return supportAddress(engine().preferences()); }

Mail FaultReport::mail() const {
    return {address(), subject(), body(), manager->sqLite->slotPath(manager->UserData.gameID)};
}

std::shared_ptr<MailDelivery> FaultReport::send() const {
    Log::write(mail().attachment);
    return sendMail(MailServer::of(engine().preferences()), mail());
}

void FaultReport::saveDraft() {
    const QDir folder(Device::current().documents());
    const QString path = folder.filePath("Dossard report.eml");
    const auto save = [&] {
        folder.mkpath(".");
        replaceFile(path, draftOf(mail()), FileReaders::owner);
    };
    // An empty path tells the page that there is no draft to point to.
    draft_ = succeeded(failureOf(save), "The report was not saved: ") ? QDir::toNativeSeparators(path) : "";
}

void FaultReport::MailCallBack(const QString& error) {
    if (!error.isEmpty()) {
        Log::error("The report was not sent: " + error);
        saveDraft();
    }
    show(error.isEmpty() ? Sent : Failed, true);
    // Must follow `show`, because `keepTexts` goes by the step: Sent empties the stored texts,
    // Failed keeps them.
    keepTexts();
    if (reportPanel_.isOpen()) return;
    bugPopUp_.open();
    cancel(&FaultReport::CloseBugPopUp);
    after(2, &FaultReport::CloseBugPopUp);
}

void FaultReport::CloseBuggy() {
    if (canLeave_) reportPanel_.close();
}

void FaultReport::show(Step step, bool canLeave) {
    step_ = step;
    canLeave_ = canLeave;
    emit changed();
}

QString FaultReport::subject() const {
    return QString("KVZ2 BUG REPORT %1 Season : %2 Day : %3 Status: %4")
        .arg(mailText_.text())
        .arg(manager->season())
        .arg(manager->day[0])
        .arg(manager->day[1]);
}

QString FaultReport::body() const {
    const Preferences& preferences = engine().preferences();
    const QString slot = QString::number(manager->UserData.gameID);
    QStringList lines = {"User: " + mailText_.text() + ' ', ""};
    lines += deviceFacts();
    const QString night = "LastAct" + slot;
    const QString season = "LastActSeason" + slot;
    // With either counter missing an empty line takes the place of both.
    const bool isKnown = preferences.has(night) && preferences.has(season);
    lines += isKnown ? QString(" ACT: %1 ACTSEASON: %2")
                           .arg(preferences.integer(night))
                           .arg(preferences.integer(season))
                     : QString();
    if (preferences.has("ErrorLog" + slot)) lines += preferences.text("ErrorLog" + slot);
    lines += descriptionText_.text();
    return lines.join('\n');
}

#include "moc_fault_report.cpp"
