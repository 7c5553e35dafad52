#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

class EditorControl;

/// Changes how the rider who is open looks, one digit of his face text at a time.
class FaceEditor : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the editor's")
    Q_PROPERTY(int part READ part NOTIFY partChanged)
    Q_PROPERTY(QString modifiedFace READ modifiedFace NOTIFY changed)
    Q_PROPERTY(QString portrait READ portrait NOTIFY changed)
    Q_PROPERTY(QList<int> options READ options NOTIFY partChanged)
public:
    static constexpr int digits = 27;  ///< of which the last one stays as it is
    static constexpr int beard = 4;    ///< its digit

    explicit FaceEditor(EditorControl& editor) : editor_(editor) {}

    Q_INVOKABLE void EditRiderAppearance();
    Q_INVOKABLE void choosePart(int part);  ///< 0 to 25
    Q_INVOKABLE void UpdateRiderFace(int value);
    Q_INVOKABLE void SaveRiderFace();  ///< it is stored with all else in the rider's form
    Q_INVOKABLE void DiscardRiderFace();
    /// A face with another value of a part. It reads nothing else that changes, so that whoever shows it
    /// shows what is chosen.
    Q_INVOKABLE QString portraitWith(const QString& face, int part, int value) const;

    /// Changes the face that is open to this one.
    void goOnWith(const QString& face);
    bool isChanged() const { return modifiedFace_ != originalFace_; }

    int part() const { return part_; }
    const QString& modifiedFace() const { return modifiedFace_; }
    QString portrait() const { return shot(modifiedFace_); }
    QList<int> options() const;  ///< the values that this part may have

signals:
    void changed();
    void partChanged();

private:
    QString shot(const QString& face) const;

    EditorControl& editor_;
    QString originalFace_;
    QString modifiedFace_;
    int part_ = 3;
};
