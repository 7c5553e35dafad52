#include "world_builder_club.h"

#include "sql_connection.h"
#include "table_file.h"

#include <QRegularExpression>

namespace {

/// A table that a source file fills. `columns` says what each column gets: a column of the file after ":",
/// or the same for all rows after "=". A single "-" in the file is an empty text.
struct CopiedTable {
    const char* file;
    const char* table;
    const char* columns;
};

constexpr CopiedTable copiedTables[] = {
    {"accounts.tsv", "Finanzas", "Indice:Line Nombre:Name Dia=0 Semana=0 Temporada:Opening"},
    {"sponsors.tsv", "Sponsors",
     "SponsorCode:Code Nombre:Name TiempoContrato:Days AportacionInicial:Signing AportacionDiaria:Daily "
     "PrimaEtapa:StageWin PrimaCarrera:RaceWin PrimaGranVuelta:TourWin Seleccionado=0 "
     "ApareceComoPatrocinador=0 Tokens=0 Nivel=0 TokenDePrima=0 DiaFinContrato=0"},
    {"material_sponsors.tsv", "SponsorsMaterial",
     "CodigoSponsorMaterial:Code Nombre:Name TipoMaterial:Kind Modelo1:Model1 Modelo2:Model2 Modelo3:Model3"},
    {"camps.tsv", "Stage",
     "CodigoStage:Code NombreStage:Name Nivel:Level CosteUnitario:Cost Tipo:Type Continente:Continent "
     "Atributo1:Ability1 Atributo2:Ability2 Atributo3:Ability3"},
    {"transport.tsv", "Transporte",
     "Transporte1=1 Transporte2=1 Gama:Range NumeroMejora:Step MejorasRealizadas1=0 MejorasRealizadas2=0 "
     "PrecioCompra:Price Recuperacion:Recovery Fatiga:Tiredness Moral:Morale Satisfaccion:Satisfaction"},
    {"merchandise.tsv", "Merchandising",
     "CodigoProducto:Code Precio:Price CosteUnidad:Cost TiempoProduccion:Days Stock=0 Produciendo=0 "
     "Produccion=0 FechaFinalizacion=0 Ventas1=0 Ventas2=0 Ventas3=0 Ventas4=0 Ventas5=0"},
};

void copyTable(Connection& connection, const QString& sources, const CopiedTable& copied) {
    const TableFile file(sources + '/' + copied.file);
    QStringList names;
    QStringList places;
    QStringList origins;  // ":Column" or "=value"
    for (const QString& column : QString(copied.columns).split(' ')) {
        const auto mark = column.indexOf(QRegularExpression("[:=]"));
        names.append(column.left(mark));
        places.append("?");
        origins.append(column.mid(mark));
    }
    const QString insert =
        QString("INSERT INTO %1 (%2) VALUES (%3)").arg(copied.table, names.join(", "), places.join(", "));
    for (const auto& row : file.rows()) {
        QList<SqlValue> values;
        for (const QString& origin : origins) {
            const QString text = origin.startsWith(':') ? row.text(origin.mid(1)) : origin.mid(1);
            values.append(text == "-" ? QString("") : text);  // the column's type makes numbers of texts
        }
        connection.runAll(insert, values);
    }
}

}  // namespace

void fillClubTables(Connection& connection, const QString& sources) {
    for (const CopiedTable& copied : copiedTables) copyTable(connection, sources, copied);
    connection.run(R"(
        -- A season begins with stock for 20 runs' days.
        UPDATE Merchandising SET Stock = 20 * TiempoProduccion;
        -- Two lines of vehicles, with the simplest contract; no bikes before the player has chosen a maker.
        UPDATE Transporte SET MejorasRealizadas1 = 1, MejorasRealizadas2 = 1 WHERE Gama = 1 AND NumeroMejora = 0;
        INSERT INTO Fleet VALUES (1, 1, 0, 0, 0, 10000), (2, 1, 0, 0, 0, 10000);
        INSERT INTO Bike SELECT value, 0, 0, 1, '', '', 0, 0, 0, 0, 0, 0, 0, 0 FROM json_each('[1, 2, 3]');
        INSERT INTO Training VALUES (1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0), (2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
        INSERT INTO Scouting VALUES (1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
        INSERT INTO DailyPrize VALUES (1, 0, 0, 1);
        INSERT INTO UserData (Name, Surname, DataBaseOwner) VALUES ('Manager', 'ManagerSurname', 'Vorn Studios');
    )");
}
