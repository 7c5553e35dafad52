#include "press_pipe.h"

#include "failure.h"
#include "sql_connection.h"

#include <QEventLoop>
#include <QFile>
#include <QTimer>

#include <array>
#include <cstdio>

#include <fcntl.h>
#include <unistd.h>

namespace {

int opened(const QString& pipe) {
    // For writing, too: it would end with the first one who writes.
    const int opened = open(QFile::encodeName(pipe).constData(), O_RDWR | O_NONBLOCK | O_CLOEXEC);
    if (opened < 0) throw Failure("There is no pipe " + pipe);
    return opened;
}

void say(const QString& line) {
    std::printf("%s\n", qPrintable(line));
    std::fflush(stdout);
}

}  // namespace

PressPipe::PressPipe(GameWindow& window, const QString& pipe)
    : pipe_(opened(pipe)), ready_(pipe_, QSocketNotifier::Read), script_(window) {
    script_.say = say;
    script_.run = [](double seconds) {
        QEventLoop loop;
        QTimer::singleShot(qRound(seconds * 1000), Qt::PreciseTimer, &loop, &QEventLoop::quit);
        loop.exec();
    };
    script_.paint = [&window](const QString& name) {
        if (!window.grabWindow().save(name + ".png")) throw Failure(name + ".png can't be written");
    };
    QObject::connect(&ready_, &QSocketNotifier::activated, &ready_, [this] { read(); });
}

PressPipe::~PressPipe() { close(pipe_); }

void PressPipe::read() {
    std::array<char, 4096> buffer;
    const ssize_t size = ::read(pipe_, buffer.data(), buffer.size());
    if (size <= 0) return;
    unfinished_.append(buffer.data(), size);
    for (qsizetype end; (end = unfinished_.indexOf('\n')) >= 0; unfinished_.remove(0, end + 1))
        lines_.append(QString::fromUtf8(unfinished_.left(end)));
    play();
}

/// While a line lets the game go on, others may come.
void PressPipe::play() {
    if (plays_) return;
    plays_ = true;
    while (!lines_.isEmpty()) {
        const QString line = lines_.takeFirst();
        say("> " + line);
        if (const auto failure = failureOf([&] { script_.play(line); })) say("  " + *failure);
    }
    plays_ = false;
}
