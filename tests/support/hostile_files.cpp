#include "hostile_files.h"

#include <QFile>

#include <sqlite3.h>

#include <random>

namespace {

class Damage {
public:
    Damage(const QString& path, int seed) : path_(path), chance_(seed) {}

    void hurt() {
        for (int i = below(3); i >= 0; --i) hurtBytes();
    }

    void turnBit() {
        QFile file(path_);
        if (!file.open(QIODevice::ReadWrite)) return;
        const QByteArray bytes = file.readAll();
        int place = 0;
        do place = below(static_cast<int>(bytes.size()));
        while (!bytes[place]);  // most of a small file is empty
        file.seek(place);
        file.putChar(static_cast<char>(bytes[place] ^ (1 << below(8))));
    }

    void run() {
        const int times = below(3) + 1;
        const bool byHand = below(2);
        for (int i = 0; i < times; ++i) byHand ? runTrap() : hurtBytes();
        if (byHand && below(4) == 0) hurtBytes();
    }

private:
    int below(int end) { return std::uniform_int_distribution(0, std::max(end, 1) - 1)(chance_); }

    // Bytes

    void hurtBytes() {
        QFile file(path_);
        if (!file.open(QIODevice::ReadWrite)) return;
        QByteArray bytes = file.readAll();
        const int size = static_cast<int>(bytes.size());
        if (size < 200) return;
        const int page = 4096;
        const int pages = size / page;
        const auto pageAt = [&](int number) { return std::min(number * page, size - page); };
        switch (below(9)) {
            case 0:
                for (int i = below(40); i >= 0; --i) bytes[below(size)] ^= static_cast<char>(1 << below(8));
                break;
            case 1:
                for (int i = below(400), at = below(size - 400); i >= 0; --i)
                    bytes[at + i] = static_cast<char>(below(256));
                break;
            case 2:
                bytes.truncate(below(size));
                break;
            case 3:  // the file's own facts: sizes, versions, counts
                bytes[16 + below(84)] = static_cast<char>(below(256));
                break;
            case 4:  // a page in another one's place
                if (pages > 2)
                    bytes.replace(pageAt(below(pages)), page, bytes.mid(pageAt(below(pages)), page));
                break;
            case 5:
                if (pages > 2)
                    bytes.replace(pageAt(1 + below(pages - 1)), page,
                                  QByteArray(page, static_cast<char>(below(256))));
                break;
            case 6:
            case 7:
                if (pages > 2) leadInCircles(bytes, pageAt(1 + below(pages - 1)), pages);
                break;
            case 8:
                bytes.append(QByteArray(below(3 * page), '\x05'));
                break;
        }
        file.resize(0);
        file.seek(0);
        file.write(bytes);
    }

    /// Makes the page one that only points on: many times to one page, or to itself.
    void leadInCircles(QByteArray& bytes, int at, int pages) {
        constexpr int cells = 400;
        const int target = below(3) ? 1 + below(pages) : at / 4096 + 1;
        const auto put = [&](int place, int length, int value) {
            for (int i = length - 1; i >= 0; --i, value >>= 8)
                bytes[at + place + i] = static_cast<char>(value);
        };
        bytes[at] = 5;  // inner page of a table
        put(3, 2, cells);
        put(5, 2, 4096 - 6 * cells);
        put(8, 4, target);
        for (int i = 0; i < cells; ++i) {
            const int cell = 4096 - 6 * (i + 1);
            put(12 + 2 * i, 2, cell);
            put(cell, 4, target);
            put(cell + 4, 2, 0x8100 + (i & 0x7f));
        }
    }

    // Declarations and values

    void runTrap() {
        sqlite3* database = nullptr;
        if (sqlite3_open(path_.toUtf8(), &database) == SQLITE_OK) {
            const auto isLong = [](void* steps) { return int(++*static_cast<int*>(steps) > 3000); };
            int steps = 0;  // traps may catch who sets them
            sqlite3_progress_handler(database, 10'000, isLong, &steps);
            sqlite3_exec(database, trap().toUtf8(), nullptr, nullptr, nullptr);
        }
        sqlite3_close(database);
    }

    QString any(const QStringList& list) { return list[below(static_cast<int>(list.size()))]; }

    QString trap() {
        const QString table = any({"Rider", "RiderStats", "RiderContract", "Team", "Races", "Finanzas", "X1",
                                   "Bike", "Countries", "Nombres", "GameData", "UserData", "DBData"});
        const QString slow =
            any({"length(hex(zeroblob(400000000))) > 0", "length(printf('%.900000000c', 'x')) > 0",
                 "length(replace(hex(zeroblob(9000000)), '0', hex(zeroblob(40)))) > 0"});
        const QString value =
            any({"-1", "0", "99999999999", "-9223372036854775808", "1e999", "-1e308", "2.5", "'12'", "''",
                 "NULL", "x'00ff'", "'<img src=x>'", "char(0, 10, 8238)", "CAST(x'ff80' AS TEXT)",
                 "hex(zeroblob(60000))", "hex(zeroblob(3000000))", "replace(hex(zeroblob(9000)), '0', '1!')",
                 "'../../Slot1'", "'x''; DROP TABLE Rider; --'"});
        const QString anew = "CREATE TABLE Old AS SELECT * FROM " + table + "; DROP TABLE " + table + "; ";
        const QString byHand = "PRAGMA writable_schema = ON; ";
        const QString declaration = "UPDATE sqlite_master SET sql = %1 WHERE name = '" + table + "';";
        switch (below(20)) {
            case 0:  // without a key, and with each row twice
                return anew + "CREATE TABLE " + table +
                       " AS SELECT * FROM Old UNION ALL SELECT * FROM Old; DROP TABLE Old";
            case 1:
                return byHand + declaration.arg("replace(sql, '(', '(CHECK (" +
                                                QString(slow).replace("'", "''") + "), ')");
            case 2:
                return "ALTER TABLE " + table + " ADD COLUMN Slow AS (" + slow + ")";
            case 3:
                return anew + "CREATE VIEW " + table + " AS SELECT * FROM Old";
            case 4: {  // a view of views, each twice as long as the last
                QString views = "CREATE VIEW V0 AS SELECT * FROM " + table + "; ";
                for (int i = 1; i < 30; ++i) {
                    views +=
                        QString("CREATE VIEW V%1 AS SELECT a.* FROM V%2 AS a, V%2 AS b; ").arg(i).arg(i - 1);
                }
                return views + anew + "CREATE VIEW " + table + " AS SELECT * FROM V29";
            }
            case 5: {  // the same, said to be a table
                QString parts = "a0 AS (SELECT 1 AS x)";
                for (int i = 1; i < 26; ++i)
                    parts += QString(", a%1 AS (SELECT a.x FROM a%2 AS a, a%2 AS b)").arg(i).arg(i - 1);
                return byHand +
                       declaration.arg("'CREATE VIEW " + table + " AS WITH " + parts + " SELECT x FROM a25'");
            }
            case 6:
                return anew + "CREATE VIRTUAL TABLE " + table + " USING fts5(a, b)";
            case 7:
                return "CREATE TRIGGER t AFTER INSERT ON " + table + " BEGIN DELETE FROM Rider; END";
            case 8:
                return "CREATE INDEX i ON " + table + "(" + slow + ")";
            case 9:
            case 10:
            case 11:
            case 12: {  // a value that nobody expects, in some column
                const QString column = any(
                    {"RiderCode", "Name",     "Surname",  "Age",      "Spec",          "Form",      "Face",
                     "Average",   "TeamCode", "Level",    "Stages",   "StageProfiles", "StartDate", "M1",
                     "Temporada", "Salary",   "Stage",    "Km",       "Type",          "Season",    "Day",
                     "Used",      "Code",     "TeamName", "FileName", "Available"});
                return "PRAGMA ignore_check_constraints = ON; UPDATE OR IGNORE " + table + " SET " + column +
                       " = " + value + (below(2) ? QString() : QString(" WHERE rowid % 3 = 0"));
            }
            case 13: {
                const QString count = QString::number(1000 << below(11));
                return "WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT " + count +
                       ") INSERT OR IGNORE INTO Apellidos SELECT '', 1 FROM n";
            }
            case 14: {
                QString tables;
                for (int i = 0; i < 2000; ++i) tables += QString("CREATE TABLE T%1 (a, b, c); ").arg(i);
                return tables;
            }
            case 15:
                return "PRAGMA journal_mode = WAL; PRAGMA user_version = " +
                       any({"0", "-5", "2147483647", "1", "2"});
            case 16:
                return byHand + "UPDATE sqlite_master SET rootpage = " + QString::number(below(60)) +
                       " WHERE name = '" + table + "'";
            case 17:
                return byHand + declaration.arg("substr(sql, 1, " + QString::number(below(300)) + ") || 'x'");
            case 18:
                return "DROP TABLE " + table;
            default:
                return "DELETE FROM " + table + " WHERE rowid % " + QString::number(1 + below(5)) + " = 0";
        }
    }

    QString path_;
    std::mt19937 chance_;
};

}  // namespace

void makeHostile(const QString& path, int seed) { Damage(path, seed).run(); }

void hurtBytes(const QString& path, int seed) { Damage(path, seed).hurt(); }

void turnBit(const QString& path, int seed) { Damage(path, seed).turnBit(); }
