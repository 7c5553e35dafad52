#pragma once

#include "component.h"
#include "rider_sheet.h"

#include <atomic>
#include <optional>

class Godness;
class QAbstractListModel;

/// Riders from a spreadsheet for a new game world: shows what the sheet says, or what is wrong with it, and
/// adds them. The work is done beside the window, on a copy that takes the world's place when all went well.
class RiderImport : public Component {
    Q_OBJECT
    Q_PROPERTY(QAbstractListModel* sheet READ sheet CONSTANT)
    Q_PROPERTY(QStringList faults MEMBER faults NOTIFY changed)
    Q_PROPERTY(bool canAdd MEMBER canAdd NOTIFY changed)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed NOTIFY changed)
    Q_PROPERTY(QString report MEMBER report NOTIFY changed)
    Q_PROPERTY(bool isBusy MEMBER isBusy NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY progressed)
public:
    QString world;  ///< path of the database; its name is `Godness::importWorld`

    QStringList faults;   ///< of the sheet
    bool canAdd = false;  ///< a sheet without faults, once
    bool hasFailed = false;
    QString report;  ///< how the last step went
    bool isBusy = false;

    void wake() override;

    Q_INVOKABLE void read(const QString& path);
    Q_INVOKABLE void addAsListed();
    /// Only names, teams and countries are the sheet's.
    Q_INVOKABLE void addWithNewSkills();
    Q_INVOKABLE void stop();  ///< the world stays as it was

    QAbstractListModel* sheet() const;
    double progress() const;  ///< 0 to 1

signals:
    void changed();
    void progressed();

private:
    Task add(SheetRider make, QString success);
    /// Gives what the world still lacks before the game takes it.
    QString addToWorld(const SheetRider& make);
    void tell(const std::optional<QString>& failure, const QString& success);

    Godness* people_ = nullptr;
    std::atomic<int> added_ = 0;
    std::atomic<bool> stops_ = false;
};
