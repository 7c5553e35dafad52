#include "developer_aids.h"

#include "engine.h"
#include "numbers.h"
#include "preferences.h"
#include "written_numbers.h"

#include <QCoreApplication>

namespace {

constexpr const char* startKey = "Counter";  // when the change of scenes began, in s since the game's start

QString secondsText(double seconds) { return Numbers::shortest(static_cast<float>(seconds)); }

}  // namespace

void FPS::frame(double seconds) {
    constexpr double newPart = 0.1;
    deltaTime_ += (seconds - deltaTime_) * newPart;
    emit changed();
}

QString FPS::dataLabel() const {
    if (deltaTime_ <= 0) return {};
    return QString("%1 ms (%2 fps)")
        .arg(Numbers::written(deltaTime_ * 1000, 1), Numbers::written(1 / deltaTime_));
}

void Ocultar::OcultarArboles() {
    activado_ = !activado_;
    if (arboles) arboles->setEnabled(activado_);
    emit changed();
}

void cambioescena::ChangeScene() { engine().loadScene(0); }

void cambioescena::ChangeScene2() { engine().loadScene(1); }

void cambioescena::ChangeScene3() { engine().loadScene(2); }

void ReloadScene::Reload() { engine().loadScene(0); }

void SC1::start() {
    message = "Soy La escena 1 y me he cargado en: " + secondsText(engine().time());
    emit changed();
}

void SC1::ToSecond() {
    engine().preferences().set(startKey, engine().time());
    engine().loadScene(1);
}

void SC2::start() {
    const double began = engine().preferences().real(startKey);
    const double now = engine().time();
    message = QString("Soy La escena 2 : Inicio carga: %1 finCarga: %2 --- Diff: %3")
                  .arg(secondsText(began), secondsText(now), secondsText(now - began));
    emit changed();
}

void SC2::ToExit() { QCoreApplication::quit(); }

#include "moc_developer_aids.cpp"
