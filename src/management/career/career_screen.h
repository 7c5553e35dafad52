/*
 * Declares the page of the running career and the row type of its rider list. The club, the money
 * and the date are CONSTANT properties: no signal tells a binding to read them again, so `wake()`
 * has to fill the members before the page uses them. Among the properties only the sort field and
 * its direction have a signal, `sorted`; the riders reach the page through the `riders_` model.
 */
#pragma once

#include "club_records.h"
#include "component.h"
#include "rows.h"

class LoadingCanvas;
class SQLiteControl;
class TempUserData;

/// A rider of the squad, as the list shows him.
struct CareerRider {
    // The gadget's properties can be read by name at run time, and the sort depends on that: a
    // field that the list can be ordered by needs a Q_PROPERTY here.
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(int age MEMBER age)
    Q_PROPERTY(int lastSeason MEMBER lastSeason)
public:
    QString name;
    int country = 0;
    int speciality = 0;
    int average = 0;
    int age = 0;
    int lastSeason = 0;  ///< in which the contract ends
    bool operator==(const CareerRider&) const = default;
};

/// The career in play at a glance: the club, its squad and the date. Leads back to the choice of a career.
class CareerScreen : public Component {
    Q_OBJECT
    Q_PROPERTY(QString teamName READ teamName CONSTANT)
    Q_PROPERTY(QString managerName READ managerName CONSTANT)
    Q_PROPERTY(QString money READ money CONSTANT)
    Q_PROPERTY(int tokens MEMBER tokens_ CONSTANT)
    Q_PROPERTY(int category READ category CONSTANT)
    Q_PROPERTY(int level READ level CONSTANT)
    Q_PROPERTY(int country READ country CONSTANT)
    Q_PROPERTY(int maillot READ maillot CONSTANT)
    Q_PROPERTY(QString m1 READ m1 CONSTANT)
    Q_PROPERTY(QString m2 READ m2 CONSTANT)
    Q_PROPERTY(int culotte READ culotte CONSTANT)
    Q_PROPERTY(QString c1 READ c1 CONSTANT)
    Q_PROPERTY(QString c2 READ c2 CONSTANT)
    Q_PROPERTY(int day MEMBER day_ CONSTANT)
    Q_PROPERTY(int season MEMBER season_ CONSTANT)
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(QString order READ order NOTIFY sorted)
    Q_PROPERTY(bool descending READ descending NOTIFY sorted)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas_ CONSTANT)
public:
    void wake() override;
    // Uncovers the page, with the canvas that `wake()` looked up.
    void start() override;

    /// By a field of `CareerRider`; the same one again turns the order round.
    Q_INVOKABLE void sortBy(const QString& field);
    Q_INVOKABLE void leave();

    const QString& teamName() const { return club_.Name; }
    QString managerName() const;
    QString money() const;
    int category() const { return club_.Category; }
    int level() const { return club_.Level; }
    int country() const { return club_.Country; }
    int maillot() const { return club_.Maillot; }
    const QString& m1() const { return club_.M1; }
    const QString& m2() const { return club_.M2; }
    int culotte() const { return club_.Culotte; }
    const QString& c1() const { return club_.C1; }
    const QString& c2() const { return club_.C2; }
    QAbstractListModel* riders() { return &riders_; }
    const QString& order() const { return order_; }
    bool descending() const { return descending_; }

signals:
    void sorted();

private:
    // Appends to `squad_` without clearing it, so a second call would list the riders twice. Needs
    // `user_` and `season_` to be set.
    void readSquad(SQLiteControl& sqLite);
    void sort();
    void goToCareers();

    // This and the canvas below are looked up in `wake()` and stay null if the engine finds
    // nothing; `managerName()` is then empty.
    TempUserData* user_ = nullptr;
    LoadingCanvas* loadingCanvas_ = nullptr;
    TeamItem club_;
    int balance_ = 0;
    int tokens_ = 0;
    int day_ = 0;
    int season_ = 0;
    // The riders in their current order. Each sort starts from the last one, so riders who are
    // equal in the new field keep their former order among themselves.
    QList<CareerRider> squad_;
    Rows<CareerRider> riders_;
    // Has to be the name of a `CareerRider` property, since the sort looks the field up by this
    // text.
    QString order_ = "average";
    bool descending_ = true;
};
