/*
 * Keeps the latest picture under each name in one map for the whole process, behind a mutex;
 * another size replaces it.
 */
#include "title_paintings.h"

#include <map>
#include <mutex>

namespace {

struct Gallery {
    std::mutex mutex;
    std::map<QString, QImage> pictures;
};

Gallery& gallery() {
    static Gallery all;
    return all;
}

}  // namespace

bool TitlePaintings::has(const QString& name, QSize size) {
    Gallery& all = gallery();
    const std::lock_guard lock(all.mutex);
    const auto found = all.pictures.find(name);
    return found != all.pictures.end() && found->second.size() == size;
}

QImage TitlePaintings::get(const QString& name, QSize size, const std::function<QImage()>& paint) {
    Gallery& all = gallery();
    {
        const std::lock_guard lock(all.mutex);
        const auto found = all.pictures.find(name);
        if (found != all.pictures.end() && found->second.size() == size) return found->second;
    }
    // The lock is free while painting, so that others needn't wait. Two threads that miss together
    // both paint, and the later picture stays.
    const QImage painted = paint();
    const std::lock_guard lock(all.mutex);
    return all.pictures[name] = painted;
}
