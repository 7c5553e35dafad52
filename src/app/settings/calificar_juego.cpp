/*
 * Counts occasions in the preferences and opens the rating panel when enough of them have
 * gathered. HayQuePreguntar counts and asks isTimeToAsk, which weighs the count and the day
 * against the stored answer. The panel's choice comes back through Calificar, which stores it and
 * leads to the store page or to a feedback mail. Both of these end in tellUnless, so the player
 * gets a notice if the device can't open them.
 */
#include "calificar_juego.h"

#include "device.h"
#include "engine.h"
#include "preferences.h"

namespace {

// Occasions since the last question until the next one
constexpr int afterDislike = 21;
constexpr int afterLater = 11;
constexpr int afterLaterAndDays = 4;  // if the day of the month is this far from the first question's:
constexpr int daysAway = 8;

}  // namespace

void CalificarJuego::wake() {
    if (auto* older = engine().find<CalificarJuego>(objectName)) older->destroy();
    keep(objectName);
}

void CalificarJuego::HayQuePreguntar() {
    Preferences& preferences = engine().preferences();
    if (!hasStorePage(preferences)) return;
    // -1 is none of the answers, so isTimeToAsk falls to its default branch and every occasion
    // asks until an answer is stored.
    if (!preferences.has("Calificado")) preferences.set("Calificado", -1);
    if (!preferences.has("UltimaPregunta"))
        preferences.set("UltimaPregunta", engine().deviceTime().date().day());
    const int occasions = preferences.integer("ContadorDeOcasiones") + 1;
    preferences.set("ContadorDeOcasiones", occasions);
    if (isTimeToAsk(occasions)) OpenCalificar();
}

bool CalificarJuego::isTimeToAsk(int occasions) const {
    const Preferences& preferences = engine().preferences();
    const int days = std::abs(preferences.integer("UltimaPregunta") - engine().deviceTime().date().day());
    switch (preferences.integer("Calificado")) {
        case Rate:
            Log::write("Ya ha calificado");
            return false;
        case Dislike:
            Log::write("No le gusta");
            return occasions >= afterDislike;
        case Later:
            Log::write("Necesita tiempo");
            return occasions >= afterLater || (occasions >= afterLaterAndDays && days >= daysAway);
        default:
            return true;
    }
}

void CalificarJuego::OpenCalificar() {
    // The count restarts at 1, so the next call sees 2. After Later, the tenth call sees 11 and
    // asks again whatever the day.
    engine().preferences().set("ContadorDeOcasiones", 1);
    CalificarPanel.open();
}

void CalificarJuego::Calificar(int opcion) {
    CalificarPanel.close();
    if (opcion < Rate || opcion > Later) return;
    engine().preferences().set("Calificado", opcion);
    if (opcion == Rate) tellUnless(openStorePage(engine().preferences()));
    if (opcion == Dislike) run(sendFeedback());
}

Task CalificarJuego::sendFeedback() {
    isProcessing = true;
    co_await endOfFrame();
    Device::current().savePicture(engine().saveFolder() + "/bug.png");
    tellUnless(Device::current().open(mailTo(supportAddress(engine().preferences()), "Negative Feedback KVZ2",
                                             "Write your feedback here: ")));
    isProcessing = false;
}

void CalificarJuego::tellUnless(bool isOpened) {
    constexpr double shownFor = 4;  // s
    if (isOpened) return;
    noProgram_.open();
    // Without this, a notice shown again after 3 s would be closed 1 s later by the timer of the
    // first one.
    cancel(&CalificarJuego::closeNotice);
    after(shownFor, &CalificarJuego::closeNotice);
}

#include "moc_calificar_juego.cpp"
