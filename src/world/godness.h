#pragma once

#include "component.h"
#include "rider_sheet.h"
#include "rows.h"

class SQLiteControl;
enum class StaffKind;

/// A line of the import tool's grid: first name, surname, and the skills with their potentials.
struct SheetLine {
    Q_GADGET
    Q_PROPERTY(QStringList cells MEMBER cells)
public:
    QStringList cells;
    bool operator==(const SheetLine&) const = default;
};

/// Makes the people of the game world: riders, youths, whole squads and staff, in the database in play.
class Godness : public Component {
    Q_OBJECT
    Q_PROPERTY(QAbstractListModel* sheet READ sheet CONSTANT)
public:
    using ExcelData = ::ExcelData;

    void wake() override;

    /// Makes a rider and stores him; false if that failed. 0 and empty texts leave the choice to chance.
    /// `Type` is 0 for a senior, who joins the team `CodigoEquipo`; 1 for an older youth, 2 for a younger
    /// one.
    bool CreateCyclist(int Country, int Region, int Spec, const QString& Nombre, const QString& Apellido,
                       int Type, int bonus, int CodigoEquipo);

    // The choices and draws that make a rider

    int SeleccionPais();
    int SeleccionRegion(int country);
    int ObtenerCulturaPais(int country);
    int ObtenerCulturaRegion(int region);
    QString SeleccionNombre(int culture);
    QString SeleccionApellido(int culture);
    int SeleccionEspecialidad();
    int SeleccionAltura(int speciality);
    int SeleccionPeso(int speciality, int height);
    QString SeleccionRaza(int country);
    void calcularAtributos(int tipo, int bonus);  ///< of `NewRider`
    void calcularAtributosJuvenil(int tipo, int bonus);

    /// A new squad for a team that the player founds, with one rider of his own if the speciality isn't 0. At
    /// an error, which throws, the team keeps the old one.
    void CrearEquipoNuevo(int team, int country, int region, int ownSpeciality, const QString& ownName,
                          const QString& ownSurname, const QString& ownFace = {});
    /// Gives a team's riders new names and one nationality; false if that failed.
    bool CambiarNombresYPaisesACiclistas(int team, int country);
    /// Adds somebody to hire, about as good as the player's club. Throws.
    void createStaff(StaffKind kind);

    // For the game's authors: riders from a spreadsheet into the world `importWorld` of the save folder.
    // These throw; what was read before the error stays, and nothing is stored.

    static constexpr auto importWorld = "Default2020.DB";

    Q_INVOKABLE void CargarDatosExcel(const QString& path);
    Q_INVOKABLE void InsertarDatos();
    /// Takes only names, teams and countries from the sheet.
    Q_INVOKABLE void InsertarDatosNew(const QString& path);

    QAbstractListModel* sheet() { return &sheet_; }

    SQLiteControl* sqLite = nullptr;
    RiderItem NewRider;  ///< the one made last
    QList<ExcelData> Data;

private:
    SQLiteControl& database() const;
    QString inPlay() const;
    void insertSheet(const SheetRider& make);

    Rows<SheetLine> sheet_;
};
