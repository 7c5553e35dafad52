/*
 * Records the SQL that a piece of work runs and replays it through SQLite's C interface. While the
 * constructor lets the work run, a trace callback hands over each statement as it starts, and its
 * database, its text and the values read back from its expanded text are kept. The replay goes
 * through these executions in recorded order, so a recorded BEGIN or COMMIT falls where it did
 * before. Databases have to be closed before their files are replaced; the next replay opens them
 * again.
 */
#include "plain_sql.h"

#include "open_database.h"

#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <stdexcept>

namespace {

PlainSql* listener = nullptr;  ///< one at a time: SQLite tells it of every new connection

void check(int result, sqlite3* database) {
    if (result != SQLITE_OK) throw std::runtime_error(sqlite3_errmsg(database));
}

// Leaves `at` just behind the literal, where the caller goes on. "17," gives 17; for "2.5" strtoll
// stops at the point, so the number is read again as a double.
PlainSql::Value readLiteral(const char*& at) {
    if (*at == 'N') {
        at += 4;  // NULL
        return {};
    }
    if (*at == '\'') {
        // 'it''s' gives it's. The test for a second quote has already stepped past the closing one
        // when the loop ends.
        std::string text;
        while (*++at != '\'' || *++at == '\'') text += *at;  // two quotes stand for one
        return text;
    }
    char* end = nullptr;
    const long long whole = std::strtoll(at, &end, 10);
    if (*end != '.') {
        at = end;
        return whole;
    }
    const double real = std::strtod(at, &end);
    at = end;
    return real;
}

/// SQLite gives the text of a running statement with its parameters, and once more with literals for them.
std::vector<PlainSql::Value> valuesOf(sqlite3_stmt* statement) {
    const std::unique_ptr<char, decltype(&sqlite3_free)> filled(sqlite3_expanded_sql(statement),
                                                                sqlite3_free);
    std::vector<PlainSql::Value> values(sqlite3_bind_parameter_count(statement));
    const char* literal = filled.get();
    bool isQuoted = false;
    int last = 0;
    for (const char* text = sqlite3_sql(statement); *text;) {
        // A ? or @ inside a quoted text is no parameter. A doubled quote flips this twice and so
        // changes nothing.
        if (*text == '\'') isQuoted = !isQuoted;
        if (isQuoted || (*text != '?' && *text != '@')) {
            ++text;
            ++literal;
            continue;
        }
        const char* begin = text++;
        while (std::isalnum(*text)) ++text;
        const std::string name(begin, text);
        // A bare ? gets the number after the largest so far: in "?2, ?" the second one is 3.
        const int place = name == "?" ? last + 1 : sqlite3_bind_parameter_index(statement, name.c_str());
        last = std::max(last, place);
        // A parameter that occurs again is read again, since `literal` must move past each of its
        // literals.
        values[place - 1] = readLiteral(literal);
    }
    return values;
}

void bind(sqlite3_stmt* statement, int place, const PlainSql::Value& value) {
    if (const auto* whole = std::get_if<long long>(&value)) sqlite3_bind_int64(statement, place, *whole);
    if (const auto* real = std::get_if<double>(&value)) sqlite3_bind_double(statement, place, *real);
    if (const auto* text = std::get_if<std::string>(&value)) {
        // SQLite keeps the pointer alone, so the text must outlive the steps; it lies in
        // executions_, which run() doesn't change.
        sqlite3_bind_text(statement, place, text->data(), static_cast<int>(text->size()), SQLITE_STATIC);
    }
}

void readRow(sqlite3_stmt* statement) {
    for (int column = 0; column < sqlite3_column_count(statement); ++column) {
        switch (sqlite3_column_type(statement, column)) {
            case SQLITE_INTEGER:
                benchmark::DoNotOptimize(sqlite3_column_int64(statement, column));
                break;
            case SQLITE_FLOAT:
                benchmark::DoNotOptimize(sqlite3_column_double(statement, column));
                break;
            case SQLITE_TEXT:
                benchmark::DoNotOptimize(
                    QString::fromUtf8(reinterpret_cast<const char*>(sqlite3_column_text(statement, column)),
                                      sqlite3_column_bytes(statement, column)));
                break;
        }
    }
}

}  // namespace

PlainSql::PlainSql(const std::function<void()>& work) {
    const auto listen = [](sqlite3* database, char**, const sqlite3_api_routines*) {
        return sqlite3_trace_v2(
            database, SQLITE_TRACE_STMT,
            [](unsigned, void* self, void* statement, void*) {
                static_cast<PlainSql*>(self)->note(static_cast<sqlite3_stmt*>(statement));
                return 0;
            },
            listener);
    };
    const auto entry = reinterpret_cast<void (*)()>(+listen);
    listener = this;
    // An auto extension is called only when a connection opens, so one that is already open would
    // go unnoticed.
    OpenDatabase::closeIdle();
    sqlite3_auto_extension(entry);
    work();
    sqlite3_cancel_auto_extension(entry);
    OpenDatabase::closeIdle();
}

void PlainSql::note(sqlite3_stmt* statement) {
    const std::string path = sqlite3_db_filename(sqlite3_db_handle(statement), "main");
    const auto file =
        std::find_if(files_.begin(), files_.end(), [&](const auto& each) { return each.path() == path; });
    // An unknown file gets the index that it will have once appended: with two known, 2. This has
    // to be taken before emplace_back, which invalidates `file`. Texts are numbered in the same
    // way below.
    const Text text{static_cast<int>(file - files_.begin()), sqlite3_sql(statement)};
    if (file == files_.end()) files_.emplace_back(path);
    const auto known = std::find(texts_.begin(), texts_.end(), text);
    executions_.push_back({static_cast<int>(known - texts_.begin()), valuesOf(statement)});
    if (known == texts_.end()) texts_.push_back(text);
    isReadOnly_ = isReadOnly_ && sqlite3_stmt_readonly(statement);
}

void PlainSql::run() {
    std::vector<sqlite3_stmt*> statements(texts_.size());
    for (const auto& [place, values] : executions_) {
        sqlite3_stmt*& statement = statements[place];
        const auto& [file, sql] = texts_[place];
        sqlite3* database = files_[file].get();
        // Compiled at its first use, as it may need a table that an earlier statement creates.
        if (!statement) check(sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr), database);
        for (std::size_t i = 0; i < values.size(); ++i) bind(statement, static_cast<int>(i) + 1, values[i]);
        while (sqlite3_step(statement) == SQLITE_ROW) readRow(statement);
        // The reset gives the error of a step that failed, which ended the loop above just as the
        // last row does.
        check(sqlite3_reset(statement), database);
    }
    for (sqlite3_stmt* statement : statements) sqlite3_finalize(statement);
}

void PlainSql::close() {
    for (HandConnection& file : files_) file.close();
}
