#include "failing_power.h"

#include <sqlite3.h>
#include <sys/types.h>
#include <unistd.h>

#include <csignal>

namespace {

int changesLeft = 0;

void change() {
    if (changesLeft-- == 0) kill(getpid(), SIGKILL);
}

ssize_t writePart(int file, const void* bytes, size_t size, off64_t place) {
    change();
    return pwrite64(file, bytes, size, place);
}

int shorten(int file, off_t size) {
    change();
    return ftruncate(file, size);
}

int removeFile(const char* path) {
    change();
    return unlink(path);
}

}  // namespace

void failPowerAfter(int changes) {
    changesLeft = changes;
    // SQLite lets tests stand in for the system.
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    system->xSetSystemCall(system, "pwrite64", reinterpret_cast<sqlite3_syscall_ptr>(&writePart));
    system->xSetSystemCall(system, "ftruncate", reinterpret_cast<sqlite3_syscall_ptr>(&shorten));
    system->xSetSystemCall(system, "unlink", reinterpret_cast<sqlite3_syscall_ptr>(&removeFile));
}
