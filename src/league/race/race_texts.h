#pragma once

#include <QByteArray>

#include <algorithm>
#include <array>
#include <charconv>
#include <functional>
#include <span>
#include <vector>

// What a race host publishes and posts: records of whole numbers, joined with "!", their fields with "-".

/// A rider as the players see him. Efforts are in percent.
struct PublishedRider {
    int code, team;
    float metres;
    float speed;  ///< m/s
    int group, order, lane;
    float condition, explosiveness;
    float effort, pullingEffort, highestEffort;  ///< shares
    int points, mountainPoints;
};
struct PublishedGroup {
    int gap;  ///< s behind the head
    int riders;
    float speed;  ///< m/s
    float metres;
    int slope;  ///< percent
    bool finished;
};
/// What the host says about a user.
struct RunnerUser {
    int Codigo = 0;                  ///< his team's
    int UsedTokens = 10;             ///< attacks that are left
    bool EstrategiaEditada = false;  ///< his strategy can't be changed any more
    int ordersNow = 0;               ///< in this second
};

QByteArray raceText(std::span<const PublishedRider> riders);
QByteArray groupText(std::span<const PublishedGroup> groups);
QByteArray playerText(std::span<const RunnerUser> users, const std::function<bool(int)>& isConnected);

/// A rider in the result, by place.
struct ClassifiedRider {
    int code = 0, team = 0;
    double time = 0;  ///< s
    int mountainPoints = 0, points = 0;
    float condition = 0;
};
/// What the players get at the end of a race.
struct OnlineEndData {
    QByteArray ClasString;    ///< riders by place: code, team, time, points, mountain points
    QByteArray PlayerString;  ///< teams, the best first: code, league points, points, mountain points
    int PointCode = 0, MountCode = 0;  ///< the teams that lead in points and in the mountains; 0 for none
};

QByteArray classificationText(std::span<const ClassifiedRider> riders);
/// The users' riders with their condition.
QByteArray changesText(std::span<const ClassifiedRider> riders);
OnlineEndData endDataOf(std::span<const ClassifiedRider> riders);

/// Puts such records together. A host writes some thousand fields a second.
class RecordText {
public:
    template <class... Fields>
    void add(Fields... fields) {
        std::array<char, 21 * sizeof...(fields)> record;
        char* end = record.data();
        ((end = write(end, fields)), ...);
        if (!text_.isEmpty()) text_ += '!';
        text_.append(record.data(), end - record.data() - 1);
    }
    QByteArray text() && { return std::move(text_); }

private:
    /// Negative numbers count 0, since "-" separates fields.
    static char* write(char* place, qint64 field) {
        place = std::to_chars(place, place + 20, std::max<qint64>(0, field)).ptr;
        *place++ = '-';
        return place;
    }

    QByteArray text_;
};
