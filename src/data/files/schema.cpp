/*
 * Declares the tables and indexes of a career's database and of the catalogue, and brings database
 * files into line with them. Both schemas are plain data, from which the functions below build
 * their SQL, so a column is described in one place. A file carries the number of its schema:
 * `bringUpToDate` adds what an older file lacks, while `mendNames` works on files that already
 * have the current number. `mendValues` then needs tables and columns under their right names,
 * since its statements name each one. `checkDeclarations` and `checkOwnFile` change nothing and
 * throw if a file isn't acceptable.
 */
#include "schema.h"

#include "log.h"
#include "milestone_rows.h"
#include "sql_connection.h"

namespace {

// Declarations. Readers are strict about the stored type, so a column's affinity matters: TEXT keeps the
// colour "001122" from becoming 1122. SQLite reads the whole schema whenever a connection is opened and
// defaults are what takes longest, so only columns that some insert leaves out have one.
constexpr auto code = "INTEGER PRIMARY KEY";                   // chosen by the game's data
// SQLite remembers the highest number given in `sqlite_sequence`, a table that it adds to the file
// by itself. Searches through `sqlite_master` meet that table too.
constexpr auto newCode = "INTEGER PRIMARY KEY AUTOINCREMENT";  // given on insert, never twice
// Without a default, an insert that leaves out such a column fails. The same goes for `real` and
// `text`.
constexpr auto integer = "INTEGER NOT NULL";
constexpr auto real = "REAL NOT NULL";
constexpr auto text = "TEXT NOT NULL";
// This and the next two are for columns that an insert may leave out. They also serve when a
// column is added to a table that has rows, as the default fills them.
constexpr auto zero = "INTEGER NOT NULL DEFAULT 0";
constexpr auto realZero = "REAL NOT NULL DEFAULT 0";
constexpr auto empty = "TEXT NOT NULL DEFAULT ''";
constexpr auto fourteenZeros = "TEXT NOT NULL DEFAULT '0!0!0!0!0!0!0!0!0!0!0!0!0!0'";

// The names are split at single blanks, so each piece of the text but the last must end with one.
// Without it "LlanoPot" and "Contra" would become the one column "LlanoPotContra". `RiderStats`
// and `JuvenilStats` share the list and so keep the same order.
constexpr auto skills =
    "Resistencia ResistenciaPot Recuperacion RecuperacionPot MediaMontana MediaMontanaPot Llano LlanoPot "
    "Contra ContraPot AltaMontana AltaMontanaPot Paves PavesPot Descenso DescensoPot Sprint SprintPot "
    "Explosividad ExplosividadPot";
constexpr auto traits = "Lealtad Profesionalidad Ambicion Caidas Enfermedad Lesion Calor Lluvia Frio";
// Names only, as the declaration differs: `Rider` and `Team` give these columns a default of 0,
// but a row of `Juvenil` must bring all of them.
constexpr auto results =
    "Points Races Stages RaceWins StageWins MountainWins PointWins YoungWins Tour Giro Vuelta";
constexpr auto clockSlot =
    "RiderCode Type StartYear StartMonth StartDay StartHour StartMinute StartSecond DbDay Status";

/// A save slot. The catalogue has a row for each, and each career a copy of its own.
const TableDefinition slotTable = {"GameData",
                                   {{code, "Code"},
                                    {zero, "Used"},
                                    {empty, "TeamName GameID"},
                                    {zero, "Season Day Status MaillotType"},
                                    {empty, "MaillotC1 MaillotC2"},
                                    {zero, "CulotteType"},
                                    {empty, "CulotteC1 CulotteC2"},
                                    {zero, "Country UsedDB"},
                                    {empty, "LastSave ManagerName ManagerSurname"}}};

}  // namespace

// The number must be raised with each change of a table or index here, or files that already have
// it won't get the change. New columns belong at the end of their table: SQLite adds them there in
// an existing file, and elsewhere the order would differ between old and new files. The 75 columns
// of a rider are 35 of `Rider`, 30 of `RiderStats` and 10 of `RiderContract`, so one more in any
// of them changes that row. `slotTable` is copied into the list and therefore has to be defined
// above it.
const Schema gameSchema = {
    6,
    {
        // Riders. `Rider`, `RiderStats` and `RiderContract` are read as one row of 75 columns.
        {"Rider",
         {{code, "RiderCode"},
          {empty, "Name Surname Alias"},
          {zero, "Age Country Region TeamCode Height Weight"},
          {empty, "Face"},
          {zero, "Spec"},
          {realZero, "Average AveragePot"},
          {zero, "Status StatusType StatusDays"},
          {realZero, "Condition Morale Satisfaction"},
          {fourteenZeros, "Form Tiredness"},
          {zero, "Training"},
          {zero, results},
          {zero, "Scouted"}}},
        {"RiderStats", {{newCode, "RiderCode"}, {real, skills}, {integer, traits}}},
        {"RiderContract",
         {{code, "RiderCode"},
          {integer, "Role Seasons StartSeason Salary Bonuses Status"},
          {zero, "Objetivo1 Objetivo2 Objetivo3"}}},
        {"RiderFutureContract",
         {{code, "RiderCode"},
          {integer, "Role Seasons StartSeason Salary Bonuses Objetivo1 Objetivo2 Objetivo3 NewTeam"}}},
        {"RiderHistorico",
         {{code, "Code"},
          {integer, "Season CarrerasDisputadas VictoriasEtapa VictoriasCarrera Puntos RiderCode"},
          {text, "Team"}}},
        {"Cartera",
         {{integer, "CodigoCiclista"},
          {text, "Nombre"},
          {integer, "Spec Age"},
          {real, "Media"},
          {integer, "Sueldo"},
          {text, "Equipo"},
          {integer, "Pais"}}},
        {"ScoutedRiders", {{integer, "ScoutCode RiderCode"}}},
        {"Juvenil",
         {{code, "RiderCode"},
          {text, "Name Surname Alias"},
          {integer, "Age Country Region TeamCode Height Weight"},
          {text, "Face"},
          {integer, "Spec"},
          {real, "Average AveragePot"},
          {integer, "Status StatusType StatusDays"},
          {real, "Condition Morale Satisfaction"},
          {text, "Form Tiredness"},
          {integer, "Training"},
          {integer, results},
          {integer, "Contratado"}}},
        {"JuvenilStats", {{newCode, "RiderCode"}, {real, skills}, {integer, traits}}},

        // Races. A race's teams come back in the order in which they were registered.
        {"Races",
         {{code, "RaceCode"},
          {text, "Name"},
          {integer, "Country Level Stages Category RaceStyle Type Continent StartDate EndDate Points"},
          {integer, "Mountain Young"},
          {text, "StageProfiles"},
          {integer, "Estado"}}},
        {"RaceRegister",
         {{code, "RegisterCode"},
          {integer, "TeamCode RaceCode Season Category Status"},
          {"TEXT NOT NULL DEFAULT '0'", "Riders"},  // '0': no line-up yet
          {zero, "Fleet TrainerCode MechanicCode PhysioCode Exterminated"}}},
        {"StageStrategy",
         {{code, "Code"},
          {integer, "RaceCode Stage Category TeamCode RiderCode Role Mountain Points Attacks Escapes Bike"},
          {text, "Bonus1 Bonus2"}}},
        {"RaceStageResults", {{code, "Code"}, {integer, "Season Category Race Stage"}, {text, "Result"}}},
        // What today's results do to the riders' morale at the end of the day
        {"WaitingMorale", {{integer, "RiderCode"}, {real, "Change"}}},

        // Teams and the player's club
        {"Team",
         {{code, "TeamCode"},
          {zero, "Player"},
          {empty, "Name Abb"},
          {zero, "Category Level Country Region"},
          {zero, results},
          {zero, "Maillot"},
          {empty, "M1 M2"},
          {zero, "Culotte"},
          {empty, "C1 C2 ManagerName ManagerSurname"}}},
        {"TeamHistorico",
         {{code, "Code"},
          {integer, "Season CarrerasDisputadas VictoriasEtapa VictoriasCarrera Puntos TeamCode"}}},
        {"UserData",
         {{empty, "Name Surname"},
          {zero, "OnlineTokens UserCode"},
          {"TEXT NOT NULL DEFAULT 'Vorn studios'", "DataBaseOwner"},
          {"INTEGER NOT NULL DEFAULT 1", "FrontEnd"},
          {zero, "Level"}}},
        slotTable,
        // The stage that the player hasn't started yet, though he is at its start
        {"StageAtStart", {{integer, "RaceCode Stage Tries"}}},
        // The riders of a time trial that goes on, in the order of their starts; those who are in with their
        // rides
        {"TrialRides", {{integer, "RiderCode Seconds"}, {real, "Condition"}, {text, "Splits"}}},
        // How far the change to the next day or season has come
        {"CareerProgress", {{integer, "Season Day Step"}}},
        {"Finanzas", {{code, "Indice"}, {text, "Nombre"}, {integer, "Dia Semana Temporada"}}},
        {"DailyPrize", {{code, "Code"}, {integer, "Year Month Day"}}},
        {"Mensajes",
         {{code, "MessageCode"},
          {integer, "Leido"},
          {text, "TitleStringCode DescriptionStringCode Sender Date valor1 valor2 valor3 valor4 valor5"}}},
        {"Hitos",
         {{newCode, "Hito"},
          {"TEXT UNIQUE", "Nombre"},
          {integer, "TipoPremio Premio VecesConseguido PremiosPorRecoger"},
          {text, "FrecuenciaObtencion"},
          {integer, "LimiteObtencion VecesConsecutivas"}}},

        // Staff. A trainer's rating is a whole number; a scout keeps his search as a text.
        {"Trainer",
         {{newCode, "TrainerCode"},
          {text, "Nombre Apellido"},
          {integer, "Edad Nacionalidad Media Spec SpecAbility Status StatusType StatusDays Equipo Seasons"},
          {integer, "Salary Jugador"}}},
        {"Mechanic",
         {{newCode, "MechanicCode"},
          {text, "Name Surname"},
          {integer, "Age Country"},
          {real, "Media"},
          {integer, "Spec SpecAbility Status StatusType StatusDays Seasons Salary Jugador"}}},
        {"Physio",
         {{newCode, "PhysioCode"},
          {text, "Name Surname"},
          {integer, "Age Country"},
          {real, "Media"},
          {integer, "Spec SpecAbility Status StatusType StatusDays Seasons Salary Jugador"}}},
        {"Scout",
         {{newCode, "ScoutCode"},
          {text, "Name Surname"},
          {integer, "Age Country"},
          {real, "Media"},
          {integer, "Spec SpecAbility Status"},
          {text, "StatusType"},
          {integer, "StatusDays Seasons Salary Jugador"}}},
        {"Doctor",
         {{newCode, "DoctorCode"},
          {text, "Name Surname"},
          {integer, "Age Country"},
          {real, "Media"},
          {integer, "Spec SpecAbility Status StatusType StatusDays Seasons Salary Jugador"}}},
        {"Psycho",
         {{newCode, "PsychoCode"},
          {text, "Name Surname"},
          {integer, "Age Country"},
          {real, "Media"},
          {integer, "Spec SpecAbility Status StatusType StatusDays Seasons Salary Jugador"}}},

        // Training, scouting and camps
        {"Training", {{code, "Code"}, {integer, clockSlot}}},
        {"Scouting", {{code, "Code"}, {integer, clockSlot}}},
        {"Stage",
         {{code, "CodigoStage"},
          {text, "NombreStage"},
          {integer, "Nivel CosteUnitario Tipo Continente Atributo1 Atributo2 Atributo3"}}},
        {"StageEnCurso",
         {{integer, "CodigoStage NumeroDias DiaInicio DiaFin Entrenador"},
          {text, "Ciclistas"},
          {integer, "Coste"},
          {"INTEGER", "Tipo"}}},

        // Business
        {"Sponsors",
         {{code, "SponsorCode"},
          {text, "Nombre"},
          {integer, "TiempoContrato AportacionInicial AportacionDiaria PrimaEtapa PrimaCarrera"},
          {integer, "PrimaGranVuelta Seleccionado ApareceComoPatrocinador Tokens Nivel TokenDePrima"},
          {integer, "DiaFinContrato"}}},
        {"SponsorsMaterial",
         {{code, "CodigoSponsorMaterial"},
          {text, "Nombre"},
          {integer, "TipoMaterial"},
          {text, "Modelo1 Modelo2 Modelo3"},
          {zero, "Seleccionado CuadroEstandar CambiosEstandar RuedasEstandar CuadroMontana CambiosMontana"},
          {zero, "RuedasMontana CuadroContra CambiosContra RuedasContra InvestigandoEstandar"},
          {zero, "TiempoRestanteEstandar InvestigandoMontana TiempoRestanteMontana InvestigandoContra"},
          {zero, "TiempoRestanteContra CodigoInvestigadorEstandar CodigoInvestigadorMontana"},
          {zero, "CodigoInvestigadorContra"}}},
        {"Bike",
         {{code, "BikeCode"},
          {integer, "Contract ImageCode Gama"},
          {text, "Name Model"},
          {integer, "Montana Llano Contra Paves Sprint MediaMontana AltaMontana Descenso"}}},
        {"Fleet", {{code, "FleetCode"}, {integer, "Contract Status StatusType StatusDays Cost"}}},
        {"Transporte",
         {{integer, "Transporte1 Transporte2 Gama NumeroMejora MejorasRealizadas1 MejorasRealizadas2"},
          {integer, "PrecioCompra Recuperacion Fatiga Moral Satisfaccion"}}},
        {"Merchandising",
         {{code, "CodigoProducto"},
          {integer, "Precio CosteUnidad TiempoProduccion Stock Produciendo Produccion FechaFinalizacion"},
          {integer, "Ventas1 Ventas2 Ventas3 Ventas4 Ventas5"}}},

        // Names and places for the riders that the game makes. `Codigo` 1 marks the name that tells a
        // women's database.
        {"Countries", {{code, "CountryCode"}, {text, "Name"}, {integer, "Continent Culture1 R1 R2 R3"}}},
        {"Regiones", {{code, "Codigo"}, {integer, "Nacion Cultura2"}}},
        {"Region", {{code, "RegionCode"}, {text, "Name"}}},
        {"Nombres", {{integer, "Codigo"}, {text, "Nombre"}, {integer, "Cultura"}}},
        {"Apellidos", {{text, "Apellido"}, {integer, "Cultura"}}},
    },
    {
        "INDEX IF NOT EXISTS RidersOfTeam ON Rider (TeamCode)",
        "INDEX IF NOT EXISTS HistoryOfRider ON RiderHistorico (RiderCode)",
        "INDEX IF NOT EXISTS TeamsOfRace ON RaceRegister (RaceCode, Season)",
        "UNIQUE INDEX IF NOT EXISTS StageStoredOnce ON RaceStageResults (Race, Season, Stage)",
        "INDEX IF NOT EXISTS RegionsOfCountry ON Regiones (Nacion)",
        "INDEX IF NOT EXISTS NamesOfCulture ON Nombres (Cultura)",
        "INDEX IF NOT EXISTS MarkedNames ON Nombres (Nombre) WHERE Codigo = 1",
        "INDEX IF NOT EXISTS SurnamesOfCulture ON Apellidos (Cultura)",
    },
    addMissingMilestones};

// Counted separately from the careers. A change of `slotTable` concerns both schemas, so both
// numbers must be raised for it. The catalogue has no indexes and no rows to add. Its `UserData`
// shares only the name and `Level` with the table of a career.
const Schema catalogueSchema = {2,
                                {
                                    slotTable,
                                    {"DBData",
                                     {{code, "Code"},
                                      {zero, "Available"},
                                      {empty, "Name User FileName Description"},
                                      {zero, "SharedID IsChanged"}}},
                                    {"VersionDB", {{integer, "Version"}}},
                                    {"UserData", {{integer, "Level"}}},
                                },
                                {}};

namespace {

// Turns the groups into one declaration per column, in table order. {zero, "Country UsedDB"} gives
// "Country INTEGER NOT NULL DEFAULT 0" and "UsedDB INTEGER NOT NULL DEFAULT 0". The name comes
// first and holds no blank, which is what lets other functions cut it off again.
QStringList declarations(const TableDefinition& table) {
    QStringList all;
    for (const ColumnGroup& group : table.columns) {
        // Two blanks in a row would give a column without a name, because `split` keeps empty
        // parts.
        for (const QString& name : QString(group.names).split(' ')) {
            all.append(name + ' ' + group.declaration);
        }
    }
    return all;
}

// Leaves an existing table as it is, even if its columns differ; `addMissingColumns` has to follow
// for those. Names go into the statement unquoted, so a name in the schema can't be a reserved
// word of SQL.
void createMissingTable(Connection& connection, const TableDefinition& table) {
    connection.run("CREATE TABLE IF NOT EXISTS " + QString(table.name) + " (" +
                   declarations(table).join(", ") + ")");
}

// The names are in lower case because SQLite ignores case in them, while comparisons of `QString`
// don't. They come in the order of the table, on which `mendNames` relies. A table that doesn't
// exist gives an empty list.
QStringList columnsOf(Connection& connection, const QString& table) {
    QStringList names;
    Statement columns = connection.query("SELECT lower(name) FROM pragma_table_info(?)", table);
    while (columns.next()) names.append(columns.text(0));
    return names;
}

/// A column that is added to rows needs a value for them.
QString withDefault(const QString& declaration) {
    // SQLite adds a NOT NULL column only if it has a default other than null. "Age INTEGER NOT
    // NULL" thus becomes "Age INTEGER NOT NULL DEFAULT 0", while a declaration with its own
    // default, or one that allows null, stays as it is.
    if (!declaration.contains("NOT NULL") || declaration.contains("DEFAULT")) return declaration;
    return declaration + (declaration.contains("TEXT") ? " DEFAULT ''" : " DEFAULT 0");
}

// Finds columns by name alone: one with the right name but another type is left, and so are
// columns that the schema doesn't know. SQLite can't add a PRIMARY KEY or UNIQUE column in this
// way, so a later schema can only bring such a column in with a new table.
void addMissingColumns(Connection& connection, const TableDefinition& table) {
    const QStringList present = columnsOf(connection, table.name);
    for (const QString& declaration : declarations(table)) {
        if (!present.contains(declaration.section(' ', 0, 0).toLower())) {
            connection.run("ALTER TABLE " + QString(table.name) + " ADD COLUMN " + withDefault(declaration));
        }
    }
}

// For names that come from the file and may hold anything, such as blanks or quotes. A quote
// inside is doubled: a"b becomes "a""b".
QString quoted(QString name) { return '"' + name.replace('"', "\"\"") + '"'; }

/// A table that isn't the game's, but has the columns of one that the file lacks.
QString findRenamed(Connection& connection, const Schema& schema, const QStringList& columns) {
    // The game's own tables are left out, since some of them have equal columns: `Training` and
    // `Scouting` are both built from `clockSlot`. Otherwise one could be renamed to replace the
    // other.
    QStringList known;
    for (const TableDefinition& table : schema.tables) known.append(table.name);
    Statement tables = connection.query("SELECT name FROM sqlite_master WHERE type = 'table'");
    while (tables.next()) {
        const QString name = tables.text(0);
        // Names, number and order of the columns must all agree, so a table of which both the name
        // and a column were changed isn't found.
        if (!known.contains(name) && columnsOf(connection, name) == columns) return name;
    }
    return {};
}

// Works on one table, which either has another name or has some columns with other names. Throws
// if it can't tell what belongs where, rather than guess.
void mendNames(Connection& connection, const Schema& schema, const TableDefinition& table) {
    QStringList wanted;
    for (const QString& declaration : declarations(table)) wanted.append(declaration.section(' ', 0, 0));
    QStringList wantedLower;
    for (const QString& name : wanted) wantedLower.append(name.toLower());

    QStringList present = columnsOf(connection, table.name);
    // No columns means that there is no table of this name.
    if (present.isEmpty()) {
        const QString renamed = findRenamed(connection, schema, wantedLower);
        if (renamed.isEmpty()) throw Failure(QString("The database lacks the table ") + table.name);
        connection.run("ALTER TABLE " + quoted(renamed) + " RENAME TO " + table.name);
        // The columns needn't be looked at any more, as `findRenamed` accepts only a table in
        // which they all agree.
        return;
    }
    // A column that is missing is sought at its own place. If the schema has A, B, C and the file
    // has A, X, C, then B is missing, and X, in its place, gets the name B.
    for (int i = 0; i < wanted.size(); ++i) {
        if (present.contains(wantedLower[i])) continue;
        // Place i must exist and hold a name that the schema doesn't use. With A, C, X in the
        // file, B is missing but its place holds C, which is a column in its own right, so nothing
        // can be said about X. `present` needn't be updated after a renaming, because the places
        // stay the same and each is visited once.
        if (i >= present.size() || wantedLower.contains(present[i]))
            throw Failure(QString("The table %1 lacks the column %2").arg(table.name, wanted[i]));
        connection.run("ALTER TABLE " + QString(table.name) + " RENAME COLUMN " + quoted(present[i]) +
                       " TO " + wanted[i]);
    }
}

// How to find and replace the odd values of one type. In both expressions %1 stands for the
// column, and `arg` fills in every place where it occurs.
struct Mending {
    const char* type;
    const char* isOdd;
    const char* mended;
};
// Integers must fit into 32 bits. Null and text without a number become 0, 12.6 is rounded to 13
// where the cast alone would cut it to 12, and 5000000000 becomes 2147483647. A REAL column may
// also hold whole numbers, and they aren't odd. In a TEXT column the number 5 becomes '5' and null
// an empty text.
constexpr Mending mendings[] = {
    {"INTEGER", "typeof(%1) <> 'integer' OR %1 NOT BETWEEN -2147483648 AND 2147483647",
     "max(-2147483648, min(2147483647, CAST(round(ifnull(%1, 0)) AS INTEGER)))"},
    {"REAL", "typeof(%1) NOT IN ('real', 'integer')", "CAST(ifnull(%1, 0) AS REAL)"},
    {"TEXT", "typeof(%1) <> 'text'", "CAST(ifnull(%1, '') AS TEXT)"},
};

/// Empty if nothing in the table can be odd.
QString mendingSql(const TableDefinition& table) {
    QStringList odd;
    QStringList mended;
    for (const ColumnGroup& group : table.columns) {
        const QString declaration = group.declaration;
        if (!declaration.contains("NOT NULL")) continue;  // a key, or it may be missing
        // The beginning of the declaration decides, so each NOT NULL declaration has to start with
        // one of the three types, or its columns are passed over.
        for (const Mending& mending : mendings) {
            if (!declaration.startsWith(mending.type)) continue;
            for (const QString& name : QString(group.names).split(' ')) {
                odd.append(QString(mending.isOdd).arg(name));
                mended.append(name + " = " + QString(mending.mended).arg(name));
            }
        }
    }
    if (odd.isEmpty()) return {};
    // One odd value is enough to bring its row into the update, which then sets all the listed
    // columns. That does no harm to the others, since a right value comes out of its expression
    // equal to what it was. Rows without an odd value aren't written at all.
    return "UPDATE " + QString(table.name) + " SET " + mended.join(", ") + " WHERE " + odd.join(" OR ");
}

// SQLite keeps this number in the header of the file. It is 0 in a new one, which therefore counts
// as older than both schemas and gets all their tables.
int schemaNumber(Connection& connection) { return connection.value("PRAGMA user_version").toInt(); }

// Tables of a later schema may have other columns or meanings, so nothing here can work on them.
// An older file passes.
void refuseNewer(Connection& connection, const Schema& schema) {
    if (isFromNewerGame(connection, schema)) {
        throw Failure("This database was made by a newer version of the game");
    }
}

}  // namespace

bool isFromNewerGame(Connection& connection, const Schema& schema) {
    return schemaNumber(connection) > schema.number;
}

// Creates everything in an empty file and adds what is missing in an older one. Nothing is ever
// dropped, renamed or changed in type here.
void bringUpToDate(Connection& connection, const Schema& schema) {
    // The usual case when a file is opened: one number is read and no table is looked at.
    if (schemaNumber(connection) == schema.number) return;
    Transaction transaction(connection);
    // Comes before the first change. Without it a newer file would have its number set back, and
    // the game that made it would take it for an old one.
    refuseNewer(connection, schema);
    for (const TableDefinition& table : schema.tables) {
        createMissingTable(connection, table);
        addMissingColumns(connection, table);
    }
    // Only after all columns are there, as an index may cover one that was just added. The texts
    // start behind the word CREATE, and IF NOT EXISTS in them lets an older file keep the indexes
    // it has. `StageStoredOnce` can't be built if a stage is stored twice, and then the update
    // doesn't get to its end.
    for (const char* index : schema.indexes) {
        connection.run("CREATE " + QString(index));
    }
    // Needs the finished tables. It is left empty where a schema has no rows of its own, as with
    // the catalogue.
    if (schema.addRows) schema.addRows(connection);
    connection.run("PRAGMA user_version = " + QString::number(schema.number));
    transaction.commit();
}

// `bringUpToDate` goes by the number alone, so a file with the current number and other names
// passes it unchanged. Here the names themselves are compared. The first table that can't be
// matched throws, and those after it aren't looked at.
void mendNames(Connection& connection, const Schema& schema) {
    if (schemaNumber(connection) != schema.number) return;  // what an older file lacks is added to it
    for (const TableDefinition& table : schema.tables) mendNames(connection, schema, table);
}

// Readers are strict about stored types, but SQLite lets a column hold a value of another type, so
// the values have to be looked at one by one. This reads every row of the tables in the schema.
void mendValues(Connection& connection, const Schema& schema) {
    for (const TableDefinition& table : schema.tables) {
        const auto mend = [&] {
            const int rows = connection.run(mendingSql(table));
            if (rows) Log::error(QString("Mended odd values in %1 rows of %2").arg(rows).arg(table.name));
        };
        // A failure, for instance over a missing column, leaves that table as it was and is only
        // logged. The remaining tables still get their turn.
        if (const auto failure = failureOf(mend)) Log::error(*failure);
    }
}

// Accepts tables and indexes only. Triggers, views and virtual tables start with other words after
// CREATE and are counted by the query. Indexes that SQLite makes by itself, like the one for the
// UNIQUE column of `Hitos`, have null as their `sql`; a comparison with null is never true, so
// they don't count.
void checkDeclarations(Connection& connection, const Schema& schema) {
    // SQLite writes the beginnings of declarations in one way. Any other was put there by hand.
    const QString others =
        "SELECT count(*) FROM sqlite_master WHERE sql NOT LIKE 'CREATE TABLE %'"
        " AND sql NOT LIKE 'CREATE INDEX %' AND sql NOT LIKE 'CREATE UNIQUE INDEX %'";
    if (connection.value(others).toInt()) throw Failure("The database holds more than tables");
    refuseNewer(connection, schema);
}

// Stricter than `checkDeclarations`: it also looks into the declarations and at the state of the
// whole file. The first two checks read only the list of tables, so the one that goes through all
// the pages comes last.
void checkOwnFile(Connection& connection, const Schema& schema) {
    checkDeclarations(connection, schema);
    // Conditions and computed values need brackets within those of the columns.
    const QString computed =
        "SELECT count(*) FROM sqlite_master WHERE length(sql) - length(replace(sql, '(', '')) <> 1";
    // The query counts opening brackets by the length that is lost without them. "CREATE TABLE A
    // (B INTEGER)" has one and passes; with "CHECK (B > 0)" added it has two. The schemas must
    // keep to this as well: a type like VARCHAR(20) or a default in brackets would make the game
    // refuse its own files.
    if (connection.value(computed).toInt()) throw Failure("The database computes something");
    // The 1 stops the search at the first problem, whose text goes into the message. An intact
    // file gives the single row "ok".
    const QString state = connection.value("PRAGMA quick_check(1)").toText();
    if (state != "ok") throw Failure("The database is damaged: " + state);
}

// Race 12 gets the table `X12`; a negative code would not give a valid name. The table must not
// exist yet, as there is no IF NOT EXISTS. These tables aren't part of `gameSchema`, so neither
// `bringUpToDate` nor the mending functions touch them, and a change of columns here doesn't reach
// existing ones. Their declaration must still pass `checkOwnFile`, hence a single pair of
// brackets.
void createRouteTable(Connection& connection, int raceCode) {
    // Some 60 of these are in every database, and reading their declarations is a good part of opening one.
    connection.run("CREATE TABLE X" + QString::number(raceCode) +
                   " (Code INTEGER PRIMARY KEY, Stage INT, Km REAL, Height INT, Type INT, Name TEXT,"
                   " Slope REAL, Environment INT, Extra1 INT, Extra2 INT, Climate INT)");
}
