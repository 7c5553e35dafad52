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
