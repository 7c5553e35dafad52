#include "assets.h"

#include "log.h"

#include <map>
#include <mutex>

namespace {

struct Painters {
    std::mutex mutex;
    std::map<QString, Assets::Painter> byPrefix;  // in lower case
};

Painters& painters() {
    static Painters all;
    return all;
}

}  // namespace

void Assets::define(const QString& prefix, Painter painter) {
    const std::lock_guard lock(painters().mutex);
    painters().byPrefix[prefix.toLower()] = std::move(painter);
}

QImage Assets::picture(const QString& path, QSize size) {
    Painter painter;
    QString name;
    {
        const std::lock_guard lock(painters().mutex);
        qsizetype longest = -1;
        for (const auto& [prefix, candidate] : painters().byPrefix) {
            if (prefix.size() > longest && path.toLower().startsWith(prefix)) {
                longest = prefix.size();
                painter = candidate;
            }
        }
        if (painter) name = path.mid(longest);
    }
    const QImage drawn = painter ? painter(name, size) : QImage();
    if (drawn.isNull()) Log::error("There is no picture " + path);
    return drawn;
}
