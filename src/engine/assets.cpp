#include "assets.h"

#include "guard.h"

#include <QCache>
#include <QSet>

#include <map>
#include <mutex>

namespace {

constexpr int cacheSize = 48 * 1024;  // kB: some five screens full of pictures

struct Store {
    std::mutex mutex;
    std::map<QString, Assets::Painter> byPrefix;  // in lower case
    QCache<QString, QImage> drawn{cacheSize};     // by path and size
    QSet<QString> missing;                        // paths that the log has named
};

Store& store() {
    static Store all;
    return all;
}

}  // namespace

void Assets::define(const QString& prefix, Painter painter) {
    Store& all = store();
    const std::lock_guard lock(all.mutex);
    all.byPrefix[prefix.toLower()] = std::move(painter);
    all.drawn.clear();
    all.missing.clear();
}

QImage Assets::picture(const QString& path, QSize size) {
    const QString name = path.toLower();
    const QString key = QString("%1 %2x%3").arg(name).arg(size.width()).arg(size.height());
    Store& all = store();
    Painter painter;
    qsizetype prefixLength = -1;
    {
        const std::lock_guard lock(all.mutex);
        if (const QImage* known = all.drawn.object(key)) return *known;
        for (const auto& [prefix, candidate] : all.byPrefix) {
            if (prefix.size() > prefixLength && name.startsWith(prefix)) {
                prefixLength = prefix.size();
                painter = candidate;
            }
        }
    }
    // Without the lock: two threads may draw the same picture, but none waits for another's.
    QImage drawn;
    if (painter) {
        guarded([&] { return "picture " + path; }, [&] { drawn = painter(name.mid(prefixLength), size); });
    }

    const std::lock_guard lock(all.mutex);
    if (!drawn.isNull()) {
        all.drawn.insert(key, new QImage(drawn), static_cast<int>(drawn.sizeInBytes() / 1024) + 1);
    } else if (!all.missing.contains(name)) {
        all.missing.insert(name);
        Log::error("There is no picture " + path);
    }
    return drawn;
}
