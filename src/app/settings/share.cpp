/*
 * Invites friends with a text, a link and a picture of the game. On start, if the JPG is missing,
 * the picture is painted on another thread after a rest; share hands its path to the device in
 * use.
 */
#include "share.h"

#include "device.h"
#include "engine.h"
#include "interface_language.h"
#include "labelizator.h"
#include "links.h"
#include "preferences.h"
#include "share_picture.h"
#include "side_work.h"

#include <QFile>

constexpr double restBeforePicture = 3;  // s: the first look at the screen needs the processor more

void Share::start() {
    if (!labelizator) labelizator = engine().create<DynamicLabelizator2000>();
    path = engine().saveFolder() + "/MyImage.jpg";
    path1 = engine().saveFolder() + "/MyImage.png";
    if (!QFile::exists(path)) after(restBeforePicture, &Share::preparePicture);
}

void Share::preparePicture() { run(paintPicture()); }

Task Share::paintPicture() {
    auto painting = std::async(std::launch::async, [jpg = path, png = path1] {
        const QImage picture = sharePicture();
        // The PNG goes first. If it fails, no JPG is written, and as start looks only for the JPG,
        // the next start paints again.
        return picture.save(png) && picture.save(jpg);
    });
    // Once the work has ended, get() below returns without holding up the screen.
    co_await outside([&] { return hasEnded(painting); });
    if (!painting.get()) Log::error("The picture for invitations can't be written to " + path);
}

bool Share::share() {
    QString text = labelizator ? labelizator->Obtain("txtJuegaConmigo") : InterfaceLanguage::missingWord;
    if (text == InterfaceLanguage::missingWord) {
        Log::error("Fallo en labelizator");
        text = "Play with me to Brixel 2021, here is the download link: ";
    }
    return Device::current().share(
        {path, "KVZ2021", text + ' ' + engine().preferences().text(Links::sisterGame)});
}

bool Share::isOffered() const { return !engine().preferences().text(Links::sisterGame).isEmpty(); }

#include "moc_share.cpp"
