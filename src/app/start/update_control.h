#pragma once

#include "component.h"

#include <QtQml/qqmlregistration.h>
#include <optional>

/// Brings the databases that the game ships with into the save folder, and up to date, while the first
/// screen is already shown. Copying runs beside the game, so the window never stands still.
class UpdateControl : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(QString verText READ verText NOTIFY changed)
    Q_PROPERTY(QString failure READ failure NOTIFY changed)
    Q_PROPERTY(QString failureTitle READ failureTitle NOTIFY changed)
public:
    float currentVer = 0;       ///< of the game at its last start
    float newVer = 0;           ///< of the running game
    bool BasesCopiadas = true;  ///< nothing is being copied: the next scene may begin
    QString version;            ///< as a text, which need not be a number

    UpdateControl();

    QString verText() const { return "V." + version; }
    /// Why the game has no databases, or may not use them; empty if all is well.
    const QString& failure() const { return failure_; }
    const QString& failureTitle() const {
        return failureTitle_;
    }                                              ///< the same for the player, as a text's key
    double progress() const { return progress_; }  ///< 0 to 1

    Q_INVOKABLE void tryAgain();  ///< after a failure
    /// Puts the package's templates in the place of the player's.
    Task SustituirDBs();

    void start() override;

signals:
    void changed();

private:
    Task prepare();
    Task checkVersion();
    Task copy(QStringList names);
    void tell(const QString& title, const QString& reason);

    QString failure_;
    QString failureTitle_ = "txtCopyFailed";
    double progress_ = 0;
    std::optional<QString> copyFailure_;  // of the last copy
    QString copyTrouble_;                 // the same for the player
};
