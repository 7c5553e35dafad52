#pragma once

#include "component.h"
#include "controls.h"

#include <QtQml/qqmlregistration.h>
#include <QStringList>

class Music;

/// The settings. They are preferences, so they hold for all careers.
class Ajustes : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(bool isMusicOn READ isMusicOn NOTIFY changed)
    Q_PROPERTY(ToggleValue* autoMerch READ autoMerch CONSTANT)
    Q_PROPERTY(ToggleValue* autoStaff READ autoStaff CONSTANT)
    Q_PROPERTY(int roadRace READ roadRace NOTIFY changed)
    Q_PROPERTY(QStringList languages READ languages CONSTANT)
    Q_PROPERTY(int language READ language NOTIFY changed)
public:
    Music* Musika = nullptr;  ///< none in a scene without sound

    bool isMusicOn() const;
    ToggleValue* autoMerch() { return &SliderAutoMech; }
    ToggleValue* autoStaff() { return &SliderAutoStaff; }
    int roadRace() const;           ///< a RoadRaceKind
    QStringList languages() const;  ///< their names, each in itself
    int language() const;           ///< an index of `languages`

    Q_INVOKABLE void MusicaOnOff();
    Q_INVOKABLE void ChooseRoadRace(int kind);
    Q_INVOKABLE void ChangeLanguageDrop(int value);
    /// Shows what is stored, which may have been changed elsewhere.
    Q_INVOKABLE void cargarDatos();
    void AutoMerchOnOff();
    void AutoStaffOnOff();

    void wake() override;
    void start() override;

signals:
    void changed();

private:
    void writeMissing(const QString& key, int value);
    void playAsStored();

    ToggleValue SliderAutoMech;
    ToggleValue SliderAutoStaff;
};
