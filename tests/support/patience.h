#pragma once

#include <QTest>
#include <QWindow>

// How tests wait for what takes real time. They count turns of the event loop, not the time on the wall: on a
// busy machine a turn takes as long as it must, and nothing fails that would have come.

inline int turnsWaited = 0;  ///< of 10 ms at least

/// Lets the program go on for so many ms, and for no fewer turns than they have on a free machine: until a
/// page has moved in, say.
inline void rest(int milliseconds) {
    constexpr int turn = 10;
    for (int left = milliseconds; left > 0; left -= turn) {
        QTest::qWait(turn);
        ++turnsWaited;
    }
}

/// Waits until something is so. False means that it never will be: the limit is far above all that tests
/// wait for on a free machine.
template <class Condition>
bool eventually(Condition&& isSo) {
    constexpr int mostTurns = 12'000;  // two minutes
    const int first = turnsWaited;
    while (!isSo()) {
        if (turnsWaited - first > mostTurns) return false;
        rest(1);
    }
    return true;
}

inline bool isShown(const QWindow& window) {
    return eventually([&] { return window.isExposed(); });
}
