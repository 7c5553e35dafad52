#pragma once

#include "club_records.h"
#include "hub_screen.h"

/// A milestone of the career, and how far the next prize is.
struct MilestoneMedal {
    Q_GADGET
    QML_VALUE_TYPE(milestoneMedal)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int count MEMBER count)
    Q_PROPERTY(int next MEMBER next)
    Q_PROPERTY(double progress MEMBER progress)
    Q_PROPERTY(int prizes MEMBER prizes)
    Q_PROPERTY(bool isDone MEMBER isDone)
public:
    int code = 0;
    QString name;         ///< a word key
    int count = 0;        ///< how often it was reached
    int next = 0;         ///< the count that brings the next prize
    double progress = 0;  ///< the way to it, from 0 to 1
    int prizes = 0;       ///< that wait to be collected
    bool isDone = false;  ///< it can't be reached again
    bool operator==(const MilestoneMedal&) const = default;

    static MilestoneMedal of(const HitoItem& record);
};

/// The career's milestones. What they earn is collected here.
class Hitos : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<MilestoneMedal> milestones MEMBER milestones_ NOTIFY filled)
    Q_PROPERTY(Panel* PanelCompletado READ prizePanel CONSTANT)
    Q_PROPERTY(QString prizeName MEMBER prizeName_ NOTIFY collected)
    Q_PROPERTY(int prizeTokens MEMBER prizeTokens_ NOTIFY collected)
    Q_PROPERTY(QString prizeMoney MEMBER prizeMoney_ NOTIFY collected)
public:
    Q_INVOKABLE void OpenHitos();
    void CargarDatosHitos();
    /// Books all prizes of a milestone that wait, and shows what they came to.
    Q_INVOKABLE void RecogerPremio(int milestone);

    const QList<MilestoneMedal>& milestones() const { return milestones_; }
    Panel* prizePanel() { return &prizePanel_; }

signals:
    void filled();
    void collected();

private:
    void AbrirPanelReconpensa(const HitoItem& record);

    QList<HitoItem> hitos_;
    QList<MilestoneMedal> milestones_;
    QString prizeName_;  // a word key
    int prizeTokens_ = 0;
    QString prizeMoney_;  // if it isn't tokens
    Panel prizePanel_{*this};
};
