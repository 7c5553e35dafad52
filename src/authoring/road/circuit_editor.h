#pragma once

#include "panel.h"
#include "road_code.h"
#include "road_tool.h"

/// Lays a stage's road tile by tile, with the ground and what stands beside it, and stores it with the route.
class CircuitEditor : public RoadTool {
    Q_OBJECT
    Q_PROPERTY(bool Editar MEMBER Editar NOTIFY changed)
    Q_PROPERTY(int Tramo MEMBER Tramo NOTIFY changed)
    Q_PROPERTY(QList<int> stretches READ stretches NOTIFY changed)
    Q_PROPERTY(QVariantMap chosen READ chosen NOTIFY changed)
    Q_PROPERTY(QVariantList sets READ sets CONSTANT)
    Q_PROPERTY(QVariantList PanelDatosCarretera READ dataRows NOTIFY changed)
    Q_PROPERTY(bool hasChanges MEMBER hasChanges NOTIFY changed)
    Q_PROPERTY(int ParametroQueNoSabemosAun MEMBER ParametroQueNoSabemosAun NOTIFY changed)
    Q_PROPERTY(QStringList Skybox READ skies CONSTANT)
    Q_PROPERTY(QString notice MEMBER notice NOTIFY changed)
    Q_PROPERTY(Panel* noticePanel READ noticePanelPointer CONSTANT)
public:
    QList<qint64> CodigosCarretera;    ///< of the tiles that are laid
    bool Editar = false;               ///< one that is laid already
    int Tramo = 0;                     ///< which one, from 1
    bool hasChanges = false;           ///< that aren't stored
    int ParametroQueNoSabemosAun = 0;  ///< the sky for the next stage, of `Skybox`
    QString notice;                    ///< how storing went
    Panel noticePanel{*this};

    Q_INVOKABLE void Close();
    Q_INVOKABLE void PreInstantiate(int code);
    Q_INVOKABLE void InstantiateTemp();
    Q_INVOKABLE void DiscardLast();
    Q_INVOKABLE void PosicionAtras();
    Q_INVOKABLE void EditarCarretera();
    Q_INVOKABLE void SeleccionarTramo(int stretch);
    Q_INVOKABLE void GuardarCircuito();
    /// Opens the stage with the road that is stored. Its author goes on where he stopped.
    Q_INVOKABLE void CargarEscenario();
    /// Lays the road anew from behind the chosen stretch on. What lies there stays stored until another tile
    /// takes its place.
    Q_INVOKABLE void goOnFromHere();

    // What the tile in work stands on and what beside it; DER is the right side, IZQ the left one

    Q_INVOKABLE void ElegirSuelo(int ground);
    Q_INVOKABLE void ElegirEnvironmentDER(int set) { choose(right, &RoadCode::Side::environment, set); }
    Q_INVOKABLE void ElegirEnvironmentIZQ(int set) { choose(left, &RoadCode::Side::environment, set); }
    Q_INVOKABLE void ElegirVallasDER(int set) { choose(right, &RoadCode::Side::fences, set); }
    Q_INVOKABLE void ElegirVallasIZQ(int set) { choose(left, &RoadCode::Side::fences, set); }
    Q_INVOKABLE void ElegirPublicoDER(int set) { choose(right, &RoadCode::Side::spectators, set); }
    Q_INVOKABLE void ElegirPublicoIZQ(int set) { choose(left, &RoadCode::Side::spectators, set); }
    Q_INVOKABLE void ElegirVehiculosDER(int set) { choose(right, &RoadCode::Side::vehicles, set); }
    Q_INVOKABLE void ElegirVehiculosIZQ(int set) { choose(left, &RoadCode::Side::vehicles, set); }

    QVariantMap point() const override;
    int tile() const override;
    QList<int> stretches() const;  ///< their tiles
    QVariantMap chosen() const;
    static QVariantList sets();  ///< of surroundings, fences, spectators and vehicles: numbers and names
    QVariantList dataRows() const;
    static QStringList skies();
    Panel* noticePanelPointer() { return &noticePanel; }

    /// What stands in the picture at a tile that is laid.
    const CourseTile& laid(int stretch) const { return laid_[stretch - 1]; }

protected:
    void begin() override;
    float hour() const override;

private:
    enum { left, right };

    void choose(int side, int RoadCode::Side::*field, int set);
    void takeLandOf(int index);
    CourseTile dressed(int index, const RoadCode& code, int ground) const;
    void showChoice();
    void leaveStretch();
    bool isLaidBehind(int index) const;
    void hideNotice();

    QHash<int, RaceItem> replaced_;  // by index, what was there before the tiles that were laid today
    RoadCode choice_;                // of the tile in work
    int ground_ = 0;
};
