#pragma once

#include <QString>

/// Names a running operation for as long as it lives, so that what it calls can ask who called. Where an
/// operation's name matters to others, it begins with `const CallName name("LoadRider");`.
class CallName {
public:
    explicit CallName(QString name);
    ~CallName();
    CallName(const CallName&) = delete;
    CallName& operator=(const CallName&) = delete;

    /// The name `depth` steps out from the innermost one (0), or nothing if so many aren't running.
    static QString at(int depth);
};
