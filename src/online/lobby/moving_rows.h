#pragma once

#include "rows.h"

/// A list that changes by itself while somebody looks at it: a finger that was on its way means the row that
/// stood there. Its rows have a `code`.
template <class Row>
class MovingRows : public Rows<Row> {
public:
    /// `now` is the game's time in ms.
    void show(const QList<Row>& rows, qint64 now) {
        const bool isOther = !std::ranges::equal(this->list(), rows, {}, codeOf, codeOf);
        if (isOther && now >= movedAt_ + onItsWay) before_ = this->list();
        if (isOther) movedAt_ = now;
        this->set(rows);
    }
    /// The code of the row that a tap at this place of the list is meant for; 0 if there was none.
    int meant(int index, qint64 now) const {
        const QList<Row>& seen = now < movedAt_ + onItsWay ? before_ : this->list();
        return index >= 0 && index < seen.size() ? codeOf(seen[index]) : 0;
    }

private:
    static constexpr qint64 onItsWay = 400;  // ms from the look to the end of the tap
    static int codeOf(const Row& row) {
        if constexpr (std::is_member_object_pointer_v<decltype(&Row::code)>) {
            return row.code;
        } else {
            return row.code();
        }
    }

    QList<Row> before_;
    qint64 movedAt_ = -onItsWay;
};
