#pragma once

/// As long as it lives, the disk is full: no database takes another byte.
class FullDisk {
public:
    FullDisk();
    ~FullDisk();
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;
};

/// As long as it lives, databases can be read, but nothing may be written or made.
class WriteProtection {
public:
    WriteProtection();
    ~WriteProtection();
    WriteProtection(const WriteProtection&) = delete;
    WriteProtection& operator=(const WriteProtection&) = delete;
};

/// As long as it lives, the disk has room for so many bytes of a database's journal: for a small change, but
/// not for a large one.
class NearlyFullDisk {
public:
    explicit NearlyFullDisk(int room);
    ~NearlyFullDisk();
    NearlyFullDisk(const NearlyFullDisk&) = delete;
    NearlyFullDisk& operator=(const NearlyFullDisk&) = delete;
};

/// As long as it lives, databases take so many writes more, then the disk is full. Phones have file systems
/// that keep what is written over for a while, so that this takes room, too.
class FillingDisk {
public:
    enum class Kind { overwrites, copies };
    FillingDisk(int writes, Kind kind);
    ~FillingDisk();
    FillingDisk(const FillingDisk&) = delete;
    FillingDisk& operator=(const FillingDisk&) = delete;

    bool isFull() const;  ///< whether a write was refused
};
