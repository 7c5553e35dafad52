#pragma once

#include "rows.h"
#include "seen_order.h"

/// A list that changes by itself while somebody looks at it. Its rows have a `code`.
template <class Row>
class MovingRows : public Rows<Row> {
public:
    /// `now` is the game's time in ms.
    void show(const QList<Row>& rows, qint64 now) {
        QList<int> codes;
        for (const Row& row : rows) codes.append(codeOf(row));
        seen_.show(codes, now);
        this->set(rows);
    }
    /// The code of the row that a tap at this place of the list is meant for; 0 if there was none.
    int meant(int index, qint64 now) const { return seen_.meant(index, now); }

private:
    static int codeOf(const Row& row) {
        if constexpr (std::is_member_object_pointer_v<decltype(&Row::code)>) {
            return row.code;
        } else {
            return row.code();
        }
    }

    SeenOrder seen_;
};
