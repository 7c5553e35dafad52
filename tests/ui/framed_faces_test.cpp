#include "framed_faces.h"
#include "patience.h"

#include <QLoggingCategory>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QThread>

#include <atomic>

namespace {

TEST(FramedFaces, AllTellWhenTheyAreReady) {
    QLoggingCategory::setFilterRules("default.warning=false");  // else each tells that it has no face
    QQmlEngine engine;
    engine.addImageProvider("framed", new FramedFaces);
    QQmlComponent component(&engine);
    // Without a face to paint, each is ready at once, while it is still being asked for.
    component.setData(R"(import QtQuick
        Item {
            property int ready: 0
            Repeater {
                model: 4000
                Image {
                    required property int index
                    source: "image://framed/0/0/none" + index
                    onStatusChanged: if (status === Image.Error) ++parent.ready
                }
            }
        })",
                      {});
    const std::unique_ptr<QObject> faces(component.create());
    ASSERT_TRUE(faces) << component.errorString().toStdString();
    EXPECT_TRUE(eventually([&] { return faces->property("ready") == 4000; }))
        << faces->property("ready").toInt();
    QLoggingCategory::setFilterRules({});
}

/// Who hears that a face is ready may delete it, so no other thread may still be telling.
TEST(FramedFaces, AreTheirOwnThreadsToDeleteOnceReady) {
    FramedFaces faces;
    const std::unique_ptr<QQuickImageResponse> face(faces.requestImageResponse("0/0/none", {40, 40}));
    std::atomic<QThread*> toldBy = nullptr;
    QObject::connect(
        face.get(), &QQuickImageResponse::finished, face.get(), [&] { toldBy = QThread::currentThread(); },
        Qt::DirectConnection);
    ASSERT_TRUE(eventually([&] { return toldBy != nullptr; }));
    EXPECT_EQ(toldBy, face->thread());
}

}  // namespace
