/*
 * Describes the device in a few lines of text: language, system, model, processor and memory.
 * deviceFacts puts them together from Qt's own answers and from the system's files, which numberIn
 * and deviceModel read. What can't be read doesn't stop it: a number becomes 0, and a model gives
 * way to the product type.
 */
#include "device_facts.h"

#include <QFile>
#include <QLocale>
#include <QSysInfo>
#include <QThread>

#ifdef Q_OS_ANDROID
#include <sys/system_properties.h>

#include <array>
#endif

namespace {

/// The number behind a name in one of the system's own lists; 0 where there is none.
int numberIn(const QString& path, const QByteArray& name) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) return 0;
    // Read whole, since files under /proc give their size as 0 and can't be read by it.
    for (const QByteArray& line : file.readAll().split('\n')) {
        // The first line that fits decides. "MemTotal:   8388608 kB" is cut after the colon, its
        // spaces are tidied, and the first word gives 8388608.
        if (line.startsWith(name))
            return static_cast<int>(line.mid(line.indexOf(':') + 1).simplified().split(' ')[0].toDouble());
    }
    return 0;
}

}  // namespace

QString deviceModel(const QString& system) {
#ifdef Q_OS_ANDROID
    std::array<char, PROP_VALUE_MAX> model{};
    if (__system_property_get("ro.product.model", model.data()) > 0) return QString::fromUtf8(model.data());
#endif
    // The paths have no leading slash because `system` is put straight before them, so it must end
    // in one.
    for (const char* path : {"sys/devices/virtual/dmi/id/product_name", "proc/device-tree/model"}) {
        QFile file(system + path);
        if (!file.open(QIODevice::ReadOnly)) continue;
        // Names in the device tree end in a zero byte, which trimming alone would leave.
        const QString name = QString::fromUtf8(file.readAll()).remove(QChar(0)).trimmed();
        if (!name.isEmpty()) return name;
    }
    return QSysInfo::productType();
}

QStringList deviceFacts() {
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
    const QString type = "Handheld";
#else
    const QString type = "Desktop";
#endif
    // MemTotal is in kB, so dividing by 1024 gives MB: 8388608 becomes 8192. Where the system has
    // no such files, the clock rate and the memory read 0.
    return {"Language: " + QLocale::languageToString(QLocale::system().language()),
            "OS: " + QSysInfo::prettyProductName(),
            QString("Device: %1, %2, GraphicsMemorySize: unknown, Processors: %3 (%4 ) %5")
                .arg(type, deviceModel())
                .arg(QThread::idealThreadCount())
                .arg(QSysInfo::currentCpuArchitecture())
                .arg(numberIn("/proc/cpuinfo", "cpu MHz")),
            QString("RAM: %1").arg(numberIn("/proc/meminfo", "MemTotal") / 1024)};
}
