#include "second_timer.h"

void Timer::Refresh(int Hour, int Minute) {
    hour = Hour;
    minute = Minute;
    cancel(&Timer::ManualUpdate);
    every(1, 1, &Timer::ManualUpdate);
}

#include "moc_second_timer.cpp"
