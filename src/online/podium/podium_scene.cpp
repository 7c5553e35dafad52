/*
 * Puts the first three of an online race on their steps. The Podium component brings their codes,
 * the race and the faces; wake() finds it, DownloadData() asks the service for names and kits, and
 * dress() fills one step for each item of the answer. LoadLobby() destroys the Podium on the way
 * out.
 */
#include "podium_scene.h"

#include "engine.h"
#include "league_query.h"
#include "loading_canvas.h"
#include "online_scenes.h"
#include "preferences.h"

void Podium::wake() {
    constexpr int podiumOfCareer = 4;  // scene
    keep(objectName);
    if (engine().scene() == podiumOfCareer) return;
    cod1 = cod2 = cod3 = -1;
    ready = false;
}

void PodiumScene::wake() {
    using Place = Test_Avatar::Place;
    // Made disabled: dress() enables an avatar when its rider's data has come, so a place without
    // data stays empty.
    const auto avatar = [this](Place place) {
        auto* made = engine().create<Test_Avatar>([place](Test_Avatar& rider) { rider.place = place; });
        made->setEnabled(false);
        return made;
    };
    um1 = avatar(Place::Winner);
    um2 = avatar(Place::Loser);
    um3 = avatar(Place::Loser);
    loadingCanvas_ = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    base_ = engine().find<Podium>(Podium::objectName);
    if (base_) race_ = base_->race;
}

void PodiumScene::start() {
    // DownloadData() reads the codes through base_, so it mustn't run without a Podium.
    if (!base_) return engine().loadScene(lobbyScene);
    after(0.6, &PodiumScene::uncover);
    run(DownloadData());
}

void PodiumScene::uncover() {
    if (loadingCanvas_) loadingCanvas_->panel()->close();
}

Task PodiumScene::DownloadData() {
    const LeagueQuery query = LeagueQuery("ObtenerPodio")
                                  .add("Cod1", base_->cod1)
                                  .add("Cod2", base_->cod2)
                                  .add("Cod3", base_->cod3);
    LeagueAnswer answer;
    co_await askLeague(engine().web(), query.at(engine().preferences().text("ZerbitzariIP")), &answer);
    // An answer without a readable list dresses nobody, and the steps keep their empty names.
    for (const PodiumItem& item : answer.list<PodiumItem>("d").value_or(QList<PodiumItem>())) dress(item);
}

void PodiumScene::dress(const PodiumItem& item) {
    // A code that is neither the first nor the second counts as the third.
    const int step = item.Codigo == base_->cod1 ? 0 : item.Codigo == base_->cod2 ? 1 : 2;
    const auto color = [](const QString& digits) {
        // "ff8000" is read as "#ff8000"; text that is no colour, also an empty one, gives white.
        const QColor read('#' + digits);
        return read.isValid() ? read : QColor(Qt::white);
    };
    Test_Avatar& avatar = *std::array{um1, um2, um3}[step];
    avatar.tipoMallot = item.Maillot;
    avatar.tipoCullot = item.Culote;
    avatar.m1 = color(item.MaillotColor1);
    avatar.m2 = color(item.MaillotColor2);
    avatar.c1 = color(item.CuloteColor1);
    avatar.c2 = color(item.CuloteColor2);
    avatar.st1 = base_->faces.value(item.Codigo, item.Cara);
    avatar.sex = base_->sex;
    Log::write(QString("Activating um%1 face :%2").arg(step + 1).arg(avatar.st1));
    avatar.setEnabled(true);
    steps_[step] = {item.Nombre + ' ' + item.Apellido, item.Nombre1, avatar.m1.name(), avatar.m2.name()};
    emit changed();
}

void PodiumScene::Back() {
    // A second tap while the page is closing does nothing.
    if (std::exchange(isLeaving_, true)) return;
    if (loadingCanvas_) {
        loadingCanvas_->tell({});
        loadingCanvas_->panel()->open();
    }
    // Gives the canvas half a second to open before the scene changes; without a canvas there is
    // nothing to wait for.
    after(loadingCanvas_ ? 0.5 : 0, &PodiumScene::LoadLobby);
}

void PodiumScene::LoadLobby() {
    if (base_) base_->destroy();
    engine().loadScene(lobbyScene);
}

#include "moc_podium_scene.cpp"
