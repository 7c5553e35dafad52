#include "full_disk.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/types.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <initializer_list>

namespace {

ssize_t refuse(int, const void*, size_t, off64_t) {
    errno = ENOSPC;
    return -1;
}

off64_t roomLeft = 0;

ssize_t refuseLongJournals(int file, const void* bytes, size_t size, off64_t place) {
    const auto path = std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(file));
    const bool isTooLong = place + static_cast<off64_t>(size) > roomLeft;
    if (isTooLong && path.string().ends_with("-journal")) return refuse(file, bytes, size, place);
    return pwrite64(file, bytes, size, place);
}

int writesLeft = 0;
bool isEachWriteNew = false;

ssize_t refuseLater(int file, const void* bytes, size_t size, off64_t place) {
    struct stat now {};
    fstat(file, &now);
    const bool takesRoom = isEachWriteNew || place + static_cast<off64_t>(size) > now.st_size;
    if (takesRoom && writesLeft-- <= 0) return refuse(file, bytes, size, place);
    return pwrite64(file, bytes, size, place);
}

void setWriting(sqlite3_syscall_ptr call) {
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    for (const char* name : {"pwrite", "pwrite64"}) system->xSetSystemCall(system, name, call);
}

/// As the system answers to somebody who may only read.
int openToRead(const char* path, int flags, int mode) {
    if ((flags & O_ACCMODE) == O_RDONLY) return open(path, flags, mode);
    errno = EACCES;
    return -1;
}

void setOpening(sqlite3_syscall_ptr call) {
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    system->xSetSystemCall(system, "open", call);
}

}  // namespace

WriteProtection::WriteProtection() { setOpening(reinterpret_cast<sqlite3_syscall_ptr>(&openToRead)); }
WriteProtection::~WriteProtection() { setOpening(nullptr); }

FullDisk::FullDisk() { setWriting(reinterpret_cast<sqlite3_syscall_ptr>(&refuse)); }
FullDisk::~FullDisk() { setWriting(nullptr); }

NearlyFullDisk::NearlyFullDisk(int room) {
    roomLeft = room;
    setWriting(reinterpret_cast<sqlite3_syscall_ptr>(&refuseLongJournals));
}
NearlyFullDisk::~NearlyFullDisk() { setWriting(nullptr); }

FillingDisk::FillingDisk(int writes, Kind kind) {
    writesLeft = writes;
    isEachWriteNew = kind == Kind::copies;
    setWriting(reinterpret_cast<sqlite3_syscall_ptr>(&refuseLater));
}
FillingDisk::~FillingDisk() { setWriting(nullptr); }
bool FillingDisk::isFull() const { return writesLeft < 0; }
