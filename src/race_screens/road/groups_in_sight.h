#pragma once

#include <QHash>

#include <deque>

/// Which group stood where a moment ago. Groups get new numbers as others form and merge; a finger that was
/// on its way then means the one that stood there.
class GroupsInSight {
public:
    using Groups = QHash<int, int>;  ///< of the riders, by their codes

    void show(const Groups& groups, qint64 now);  ///< ms, as all times here
    /// The number that the pressed group has by now.
    int pressed(int number, qint64 now) const;

private:
    struct Sight {
        qint64 since;
        Groups groups;
    };
    std::deque<Sight> sights_;
};
