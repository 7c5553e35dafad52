#pragma once

#include "component.h"

#include <optional>

class Godness;
class QAbstractListModel;

/// Riders from a spreadsheet for a new game world: shows what the sheet says, and adds them.
class RiderImport : public Component {
    Q_OBJECT
    Q_PROPERTY(QAbstractListModel* sheet READ sheet CONSTANT)
    Q_PROPERTY(bool canAdd MEMBER canAdd NOTIFY changed)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed NOTIFY changed)
    Q_PROPERTY(QString report MEMBER report NOTIFY changed)
public:
    QString world;  ///< path of the database; its name is `Godness::importWorld`

    bool canAdd = false;  ///< each sheet once, or there would be twins
    bool hasFailed = false;
    QString report;  ///< how the last step went

    void wake() override;

    Q_INVOKABLE void read(const QString& path);
    Q_INVOKABLE void addAsListed();
    /// Only names, teams and countries are the sheet's.
    Q_INVOKABLE void addWithNewSkills();

    QAbstractListModel* sheet() const;

signals:
    void changed();

private:
    /// Does the work, or leaves the world as it was.
    void add(const std::function<void()>& work, const QString& success);
    void tell(const std::optional<QString>& failure, const QString& success);

    Godness* people_ = nullptr;
    QString path_;  ///< of the sheet
};
