#include "full_disk.h"

#include <sqlite3.h>
#include <sys/types.h>

#include <cerrno>
#include <initializer_list>

namespace {

ssize_t refuse(int, const void*, size_t, off64_t) {
    errno = ENOSPC;
    return -1;
}

void setWriting(sqlite3_syscall_ptr call) {
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    for (const char* name : {"pwrite", "pwrite64"}) system->xSetSystemCall(system, name, call);
}

}  // namespace

FullDisk::FullDisk() { setWriting(reinterpret_cast<sqlite3_syscall_ptr>(&refuse)); }
FullDisk::~FullDisk() { setWriting(nullptr); }
