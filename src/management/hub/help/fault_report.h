#pragma once

#include "controls.h"
#include "hub_screen.h"

#include <QtQml/qqmlregistration.h>

#include <array>

struct Mail;
struct MailDelivery;

/// A report of a fault to the game's makers: by mail, with the career and some facts about the device. Where
/// it can't be sent, it's stored for the player to send it himself.
class FaultReport : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its panel")
    Q_PROPERTY(Panel* BugPanel READ reportPanel CONSTANT)
    Q_PROPERTY(TextValue* mailText READ mailText CONSTANT)
    Q_PROPERTY(TextValue* descriptionText READ descriptionText CONSTANT)
    Q_PROPERTY(int step MEMBER step_ NOTIFY changed)
    Q_PROPERTY(bool canLeave MEMBER canLeave_ NOTIFY changed)
    Q_PROPERTY(QString draft READ draft NOTIFY changed)
    Q_PROPERTY(QString address READ address CONSTANT)
    Q_PROPERTY(Panel* bugPopUp READ noticePanel CONSTANT)
public:
    enum Step { Writing, Sending, Sent, Failed };
    Q_ENUM(Step)

    void wake() override;
    void disabled() override { keepTexts(); }

    /// With what was typed the last time, unless that has been sent.
    Q_INVOKABLE void OpenBuggy();
    /// Sends what stands in both fields. After a failure they keep it.
    Q_INVOKABLE void OpenSending();
    Q_INVOKABLE void CloseBuggy();
    /// The same for whoever doesn't want to report anything: what was typed goes. After a failure it stays.
    Q_INVOKABLE void CancelBuggy();

    TextValue* mailText() { return &mailText_; }
    TextValue* descriptionText() { return &descriptionText_; }
    int step() const { return step_; }
    bool canLeave() const { return canLeave_; }
    const QString& draft() const { return draft_; }  ///< the file, after a failure; empty if it isn't there
    QString address() const;                         ///< to which reports go
    Panel* reportPanel() { return &reportPanel_; }
    Panel* noticePanel() { return &bugPopUp_; }  ///< the answer, for those who have left the report

signals:
    void changed();

private:
    Task sendEmail();
    Mail mail() const;
    std::shared_ptr<MailDelivery> send() const;
    void saveDraft();
    void MailCallBack(const QString& error);
    void EnableOK();
    void CloseBugPopUp() { bugPopUp_.close(); }
    QString subject() const;
    QString body() const;
    void show(Step step, bool canLeave);
    void keepTexts();
    void empty();

    TextValue mailText_;
    TextValue descriptionText_;
    const std::array<std::pair<const char*, TextValue*>, 2> typed_{
        {{"ReportMail", &mailText_}, {"ReportText", &descriptionText_}}};  // by their preferences
    int step_ = Writing;
    bool canLeave_ = true;
    QString draft_;
    Panel reportPanel_{*this};
    Panel bugPopUp_{*this};
};
