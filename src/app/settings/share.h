#pragma once

#include "component.h"

#include <QtQml/qqmlregistration.h>

class DynamicLabelizator2000;

/// Invites a friend to the game, with a picture of it.
class Share : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(bool isOffered READ isOffered CONSTANT)
public:
    DynamicLabelizator2000* labelizator = nullptr;
    QString path;   ///< the picture that is sent
    QString path1;  ///< the same for programs that want the other format

    bool isOffered() const;  ///< there is a place to invite friends to
    /// False if the device has no way to send it.
    Q_INVOKABLE bool share();

    void start() override;

private:
    void preparePicture();
    Task paintPicture();
};
