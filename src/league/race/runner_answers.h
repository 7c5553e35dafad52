#pragma once

#include "failure.h"
#include "league_answer.h"
#include "runner_records.h"

// Reads what the league's service answers to the runners of races. What can't be read throws.

/// The records of an answer.
template <class Item>
QList<Item> readItems(const QByteArray& body) {
    auto items = LeagueAnswer(body).list<Item>("d");
    if (!items) throw Failure("The league's service sent no list: " + QString::fromUtf8(body.left(100)));
    return *std::move(items);
}

/// The answer about the teams' multipliers, which is a text of its own kind.
QList<Multiplicador> readMultipliers(const QByteArray& body);

/// The riders of a posted classification who are out of the race.
QList<int> ridersOut(const QString& classification);

/// What is added to the time of a rider who doesn't finish, in seconds.
inline constexpr int outOfTheRace = 10'000'000;

/// The value of a league day in a text with one for each five days.
int valueOfDay(const QString& blocks, int dia);
