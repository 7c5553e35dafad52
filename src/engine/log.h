#pragma once

#include <QString>
#include <QStringList>

/// The game's log. Lines go to the standard error stream; any thread may write.
namespace Log {

void write(const QString& line);
void error(const QString& line);

/// From now on each line, also Qt's own, begins with the time: for programs that run for weeks.
void showTimes();

}  // namespace Log

/// Collects what is logged while it lives, for tests and for screens that show the log. Captures nest;
/// each sees all lines. With `Quiet::yes` the lines don't reach the error stream as well.
class LogCapture {
public:
    enum class Quiet { no, yes };

    explicit LogCapture(Quiet quiet = Quiet::yes);
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    QStringList lines() const;
    QStringList errors() const;
    bool contains(const QString& part) const;

private:
    friend struct LogSinks;
    QStringList lines_;
    QStringList errors_;
    bool quiet_;
};
