#pragma once

#include <QtQml/qqmlregistration.h>
#include <QColor>
#include <QList>
#include <QObject>

struct RiderItem;
struct TeamData;
struct TeamItem;

/// A kit on the drawing table: a pattern and two colours each for jersey ("maillot") and shorts ("culotte").
/// A colour is picked by dragging over the colour chart, which is there from the press on the colour until
/// the finger leaves the screen.
class KitDesign : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(int mStyle READ mStyle NOTIFY changed)
    Q_PROPERTY(int cStyle READ cStyle NOTIFY changed)
    Q_PROPERTY(QString maillot1 READ maillot1Text NOTIFY changed)
    Q_PROPERTY(QString maillot2 READ maillot2Text NOTIFY changed)
    Q_PROPERTY(QString culote1 READ culote1Text NOTIFY changed)
    Q_PROPERTY(QString culote2 READ culote2Text NOTIFY changed)
    Q_PROPERTY(int currentPick READ pick NOTIFY pickChanged)
    Q_PROPERTY(QStringList riders READ riders NOTIFY ridersChanged)
public:
    enum Pick { NoColor, Jersey1, Jersey2, Shorts1, Shorts2 };  // QML needs the capitals
    Q_ENUM(Pick)

    QColor maillot1 = 0xffe4032e;
    QColor maillot2 = 0xffffffff;
    QColor culote1 = 0xff14161c;
    QColor culote2 = 0xffe4032e;
    Pick currentPick = NoColor;

    Q_INVOKABLE void ShowPickerMaillot(int type);
    Q_INVOKABLE void ShowPickerCulotte(int type);
    /// The finger is on the chart, at these parts of its width and height, from the left and from above.
    /// Beside the chart nothing changes.
    Q_INVOKABLE void pickAt(double x, double y);
    Q_INVOKABLE void endPick();

    Q_INVOKABLE void turnJersey(int pattern);
    Q_INVOKABLE void turnShorts(int pattern);
    Q_INVOKABLE void CopyMaillot();  ///< the jersey's colours to the shorts
    Q_INVOKABLE void CopyCulotte();  ///< the shorts' colours to the jersey
    Q_INVOKABLE void SwitchMaillot();
    Q_INVOKABLE void SwitchCulotte();

    /// Puts the kit that a team wears on the table.
    void load(const TeamItem& team);
    /// Puts the kit on the best of these riders; `sex` is 1 for women.
    void wornBy(QList<RiderItem> squad, int sex);
    bool isLike(const KitDesign& other) const;  ///< the same patterns and colours
    /// Writes the kit into a team's form.
    void storeInto(TeamData& team) const;
    void storeInto(TeamItem& team) const;

    int mStyle() const { return mStyle_; }
    int cStyle() const { return cStyle_; }
    QString maillot1Text() const;
    QString maillot2Text() const;
    QString culote1Text() const;
    QString culote2Text() const;
    Pick pick() const { return currentPick; }
    QStringList riders() const { return riders_; }  ///< for a `KitRider`, the best first

signals:
    void changed();
    void pickChanged();
    void ridersChanged();

private:
    void show(int pick);
    void turn(int& style, int pattern, int patterns);
    QColor* picked();

    int mStyle_ = 0;
    int cStyle_ = 0;
    QStringList riders_;
};
