#pragma once

#include "cam_position_controller.h"
#include "ciclist_switch.h"
#include "manager_screen.h"

/// A club's showroom, where its car, its bike and its kit are seen in 3D, and its riders on a track. Opens
/// over the club's page.
class ShowroomScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(CamPositionController* room MEMBER room_ NOTIFY entered)
    Q_PROPERTY(CiclistSwitch* track MEMBER track_ NOTIFY entered)
    Q_PROPERTY(Panel* showroomTween READ panel CONSTANT)
public:
    /// Of the club whose page is shown.
    Q_INVOKABLE void OpenShowroom();
    Q_INVOKABLE void CloseShowroom() { showroomTween_.close(); }
    Q_INVOKABLE void OpenTrack();  ///< from the room to the riders
    Q_INVOKABLE void CloseTrack();

    CamPositionController* room() const { return room_; }
    CiclistSwitch* track() const { return track_; }  ///< null while the player is in the room
    Panel* panel() { return &showroomTween_; }

signals:
    void entered();

private:
    CamPositionController* room_ = nullptr;
    CiclistSwitch* track_ = nullptr;
    Panel showroomTween_{*this};
};
