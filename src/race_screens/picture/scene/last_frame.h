#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>

/// Waits, before a View3D goes, for the frame that is being drawn of it in Qt's other thread. Qt 6.4 deletes
/// what is in a View3D at once, and the other thread would go on writing there.
class LastFrame : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
public:
    Q_INVOKABLE void wait();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    QPointer<QQuickWindow> window_;  // the latest one: what goes may have left it already
};
