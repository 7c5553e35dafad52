#pragma once

#include <QAbstractListModel>
#include <QMetaProperty>

#include <algorithm>
#include <functional>
#include <type_traits>

/// A list that a screen shows. `Row` is a gadget whose properties the delegate names as its own:
///
///     struct StandingRow {                         delegate: Item {
///         Q_GADGET                                     required property string team
///         Q_PROPERTY(QString team MEMBER team)         required property int points
///         …                                        }
///
/// or takes as a whole, if the row is a `QML_VALUE_TYPE(standingRow)`: `required property standingRow
/// modelData`.
///
/// `set` compares with what is shown and reports only the rows that differ, so that scrolling and dragging
/// go on through an update. A `Row` needs ==.
template <class Row>
class Rows : public QAbstractListModel {
public:
    using QAbstractListModel::QAbstractListModel;

    /// `more` is called once, when a view comes to the last row.
    void onEnd(std::function<void()> more) { more_ = std::move(more); }
    bool canFetchMore(const QModelIndex&) const override { return more_ != nullptr; }
    void fetchMore(const QModelIndex&) override {
        if (const auto more = std::exchange(more_, {})) more();
    }

    const QList<Row>& list() const { return rows_; }
    const Row& at(int index) const { return rows_.at(index); }
    int size() const { return static_cast<int>(rows_.size()); }

    void set(const QList<Row>& wanted) {
        // What is equal at both ends stays; the middle is overwritten, then shortened or lengthened.
        const int shorter = static_cast<int>(std::min(rows_.size(), wanted.size()));
        int head = 0;
        while (head < shorter && rows_[head] == wanted[head]) ++head;
        int tail = 0;
        while (tail < shorter - head && rows_[size() - 1 - tail] == wanted[wanted.size() - 1 - tail]) ++tail;

        const int middle = size() - head - tail;
        const int wantedMiddle = static_cast<int>(wanted.size()) - head - tail;
        const int shared = std::min(middle, wantedMiddle);
        for (int i = head; i < head + shared; ++i) put(i, wanted[i]);

        const int first = head + shared;
        if (middle > shared) {
            beginRemoveRows({}, first, head + middle - 1);
            rows_.remove(first, middle - shared);
            endRemoveRows();
        } else if (wantedMiddle > shared) {
            beginInsertRows({}, first, head + wantedMiddle - 1);
            rows_ = wanted;
            endInsertRows();
        }
    }

    /// Replaces one row.
    void put(int index, const Row& row) {
        if (rows_[index] == row) return;
        rows_[index] = row;
        emit dataChanged(this->index(index), this->index(index));
    }

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : size(); }

    QVariant data(const QModelIndex& index, int role) const override {
        const int property = role - Qt::UserRole;
        if (index.isValid() && role == wholeRow) return QVariant::fromValue(rows_[index.row()]);
        if (!index.isValid() || property < 0) return {};
        return Row::staticMetaObject.property(property).readOnGadget(&rows_[index.row()]);
    }

    QHash<int, QByteArray> roleNames() const override {
        QHash<int, QByteArray> names = {{wholeRow, "modelData"}};
        for (int i = 0; i < Row::staticMetaObject.propertyCount(); ++i) {
            names.insert(Qt::UserRole + i, Row::staticMetaObject.property(i).name());
        }
        return names;
    }

private:
    static constexpr int wholeRow = Qt::UserRole - 1;

    std::function<void()> more_;
    QList<Row> rows_;
};
