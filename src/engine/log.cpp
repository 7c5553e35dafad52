#include "log.h"

#include <QDateTime>

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <vector>

/// Where the lines go: the captures that are alive, and the error stream.
struct LogSinks {
    std::mutex mutex;
    std::vector<LogCapture*> captures;
    bool showsTimes = false;
    static constexpr auto timeFormat = "yyyy-MM-dd hh:mm:ss";

    static LogSinks& all() {
        static LogSinks sinks;
        return sinks;
    }

    void take(const QString& line, bool isError) {
        const std::lock_guard lock(mutex);
        bool quiet = false;
        for (LogCapture* capture : captures) {
            capture->lines_.append(line);
            if (isError) {
                capture->errors_.append(line);
            }
            quiet = quiet || capture->quiet_;
        }
        if (!quiet) {
            const QString time = showsTimes ? QDateTime::currentDateTime().toString(timeFormat) + ' ' : "";
            std::fprintf(stderr, "%s%s%s\n", qPrintable(time), isError ? "error: " : "",
                         line.toUtf8().constData());
        }
    }
};

void Log::write(const QString& line) { LogSinks::all().take(line, false); }
void Log::error(const QString& line) { LogSinks::all().take(line, true); }

void Log::showTimes() {
    const std::lock_guard lock(LogSinks::all().mutex);
    LogSinks::all().showsTimes = true;
    qSetMessagePattern(QString("%{time %1} %{message}").arg(LogSinks::timeFormat));
}

LogCapture::LogCapture(Quiet quiet) : quiet_(quiet == Quiet::yes) {
    const std::lock_guard lock(LogSinks::all().mutex);
    LogSinks::all().captures.push_back(this);
}

LogCapture::~LogCapture() {
    const std::lock_guard lock(LogSinks::all().mutex);
    std::erase(LogSinks::all().captures, this);
}

QStringList LogCapture::lines() const {
    const std::lock_guard lock(LogSinks::all().mutex);
    return lines_;
}

QStringList LogCapture::errors() const {
    const std::lock_guard lock(LogSinks::all().mutex);
    return errors_;
}

bool LogCapture::contains(const QString& part) const {
    const QStringList all = lines();
    return std::any_of(all.begin(), all.end(), [&](const QString& line) { return line.contains(part); });
}
