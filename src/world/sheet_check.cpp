/*
 * Compares a sheet of riders with a world and collects what is wrong as lines of text. The
 * constructor loads countries, team sizes and names once; check then takes the rows one by one,
 * adding their riders to these counts and names in memory, so later rows are measured against
 * earlier ones too. faults must come last, because a team's final size is known only after all
 * rows.
 */
#include "sheet_check.h"

#include "rider_contracts.h"
#include "rider_sheet.h"
#include "sql_connection.h"
#include "value_limits.h"

#include <QHash>
#include <QSet>

namespace {

/// The first two columns of a query: codes, and how many riders there are.
QHash<int, int> countsOf(Connection& world, const QString& sql) {
    // The query for countries selects 0 as its count, as only the keys matter there.
    QHash<int, int> counts;
    Statement rows = world.query(sql);
    while (rows.next()) counts.insert(rows.integer(0), rows.integer(1));
    return counts;
}

class SheetCheck {
public:
    // The LEFT JOIN keeps teams without riders, with a count of 0; otherwise checkTeam would call
    // them unknown.
    SheetCheck(Connection& world, const QStringList& heading)
        : heading_(heading),
          countries_(countsOf(world, "SELECT CountryCode, 0 FROM Countries")),
          squads_(countsOf(world,
                           "SELECT Team.TeamCode, count(RiderCode) FROM Team LEFT JOIN Rider USING (TeamCode)"
                           " GROUP BY Team.TeamCode")) {
        // Names are joined just as in checkPerson and compared exactly, so both places must change
        // together.
        Statement riders = world.query("SELECT Name, Surname FROM Rider");
        while (riders.next()) seen_.insert(riders.text(0) + ' ' + riders.text(1), 0);
    }

    void check(const SheetRow& row) {
        // The checks below and tell read the row through this pointer, which is meant for the
        // length of this call.
        row_ = &row;
        // The checks reach for cells by fixed column, so a short row ends here. Extra cells do no
        // harm.
        if (row.cells.size() < sheetColumns) {
            faults_ +=
                QString("Line %1 has %2 cells, not %3").arg(row.line).arg(row.cells.size()).arg(sheetColumns);
            return;
        }
        const bool isNamed = checkName(0) && checkName(1);
        if (isNamed) checkPerson();
        checkWhole(2, youngestRider, oldestRider);
        checkTeam(3);
        bool isNumber = false;
        // toInt gives 0 for text that is no number, so isNumber has to be asked as well, and after
        // toInt has set it.
        if (!countries_.contains(row.cells[4].toInt(&isNumber)) || !isNumber)
            tell(4, "is no country of this world");
        // Value and potential stand side by side, so the columns from 5 on must come in pairs.
        for (int column = 5; column < sheetColumns; column += 2) checkSkill(column);
    }

    QStringList faults() const {
        QStringList all = faults_;
        for (auto squad = squads_.begin(); squad != squads_.end(); ++squad) {
            // A team that is too large already is reported only if the sheet adds somebody to it.
            // Exactly squadLimit riders are allowed.
            if (squad.value() <= squadLimit || !joined_.contains(squad.key())) continue;
            all += QString("Team %1 would have %2 riders; it has room for %3")
                       .arg(squad.key())
                       .arg(squad.value())
                       .arg(squadLimit);
        }
        return all;
    }

private:
    void tell(int column, const QString& fault) {
        const QString name = heading_.value(column).trimmed();
        // The three texts go in with a single arg, so a "%4" typed into a cell is shown as it
        // stands and not filled in.
        faults_ += QString("Line %1, %2: “%3” %4")
                       .arg(row_->line)
                       .arg(name.isEmpty() ? QString("column %1").arg(column + 1) : name, row_->cells[column],
                            fault);
    }

    bool checkName(int column) {
        const QString& name = row_->cells[column];
        if (name.trimmed().isEmpty()) {
            tell(column, "is no name");
        } else if (name.contains(QChar::ReplacementCharacter)) {
            // The replacement character is what decoding leaves in place of bytes that are not
            // valid UTF-8.
            tell(column, "has letters that can't be read; save the sheet as UTF-8");
        } else if (name.size() > longestPersonName) {
            tell(column, QString("is longer than %1 letters").arg(longestPersonName));
        } else {
            return true;
        }
        return false;
    }

    /// Who is in the sheet twice, or was added before, would ride twice.
    void checkPerson() {
        const QString name = row_->cells[0] + ' ' + row_->cells[1];
        const auto seen = seen_.constFind(name);
        if (seen == seen_.constEnd()) {
            // The first line stays on record, so a third entry is also told where the first one
            // stands.
            seen_.insert(name, row_->line);
        } else {
            const QString where = *seen ? QString("stands in line %1").arg(*seen) : "is in the world";
            faults_ += QString("Line %1: %2 %3 already").arg(row_->line).arg(name, where);
        }
    }

    void checkWhole(int column, int least, int most) {
        bool isNumber = false;
        const int number = row_->cells[column].toInt(&isNumber);
        if (!isNumber || number < least || number > most)
            tell(column, QString("is no whole number from %1 to %2").arg(least).arg(most));
    }

    void checkTeam(int column) {
        bool isNumber = false;
        const int team = row_->cells[column].toInt(&isNumber);
        // Riders without a team are not counted, so no limit applies to them.
        if (isNumber && team == TeamCodes::freePool) return;
        if (!isNumber || !squads_.contains(team))
            return tell(column, QString("is no team of this world; %1 is for riders without one")
                                    .arg(int{TeamCodes::freePool}));
        // Only for teams known by now: [] on a missing key would add a team to the list.
        ++squads_[team];
        joined_.insert(team);
    }

    /// An ability, and its potential beside it.
    void checkSkill(int column) {
        // Both cells are read before comparing, so each can report its own fault. A potential
        // equal to the value passes.
        const auto value = skillIn(column);
        const auto potential = skillIn(column + 1);
        if (value && potential && *potential < *value) tell(column + 1, "is less than he can do already");
    }
    std::optional<double> skillIn(int column) {
        bool isNumber = false;
        const double number = row_->cells[column].toDouble(&isNumber);
        if (isNumber && number >= 1 && number <= 100) return number;
        tell(column, "is no number from 1 to 100, such as 65.5");
        return {};
    }

    const QStringList heading_;
    const QHash<int, int> countries_;
    QHash<int, int> squads_;    // riders, by team, with those of the sheet
    QSet<int> joined_;          // teams with riders of the sheet
    QHash<QString, int> seen_;  // the line of each name; 0: in the world
    QStringList faults_;
    const SheetRow* row_ = nullptr;
};

}  // namespace

QStringList sheetFaults(const QString& path, Connection& world) {
    const SheetText sheet = readSheet(path);
    SheetCheck check(world, sheet.heading);
    for (const SheetRow& row : sheet.rows) check.check(row);
    return check.faults();
}
