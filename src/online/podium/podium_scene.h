#pragma once

#include "league_records.h"
#include "live_records.h"
#include "test_avatar.h"

#include <QtQml/qqmlregistration.h>
#include <array>

class LoadingCanvas;

/// Who stands on the podium, on the way there from the race. The podium destroys it when the player goes on.
class Podium : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "PodBase";

    int cod1 = -1, cod2 = -1, cod3 = -1;  ///< the riders' codes in the league, by place
    bool ready = false;
    LiveStage race;
    int sex = 0;                ///< 1: women
    QHash<int, QString> faces;  ///< of the player's own riders, whom the league has never seen

    void wake() override;
};

/// Somebody on the podium, as the league's service knows him.
struct PodiumItem {
    int Codigo = 0;
    QString Cara;  ///< the face text
    QString Nombre, Apellido;
    int Maillot = 0, Culote = 0;           ///< patterns
    QString MaillotColor1, MaillotColor2;  ///< six hexadecimal digits
    QString CuloteColor1, CuloteColor2;
    int Equipo = 0;
    QString Nombre1;  ///< the team's

    static constexpr auto fields() {
        using It = PodiumItem;
        return std::tuple{RecordField{"Codigo", &It::Codigo},
                          RecordField{"Cara", &It::Cara},
                          RecordField{"Nombre", &It::Nombre},
                          RecordField{"Apellido", &It::Apellido},
                          RecordField{"Maillot", &It::Maillot},
                          RecordField{"Culote", &It::Culote},
                          RecordField{"MaillotColor1", &It::MaillotColor1},
                          RecordField{"MaillotColor2", &It::MaillotColor2},
                          RecordField{"CuloteColor1", &It::CuloteColor1},
                          RecordField{"CuloteColor2", &It::CuloteColor2},
                          RecordField{"Equipo", &It::Equipo},
                          RecordField{"Nombre1", &It::Nombre1}};
    }
};

/// A step of the podium. Without a name it is empty.
struct PodiumStep {
    Q_GADGET
    QML_VALUE_TYPE(podiumStep)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString color1 MEMBER color1)
    Q_PROPERTY(QString color2 MEMBER color2)
public:
    QString name;
    QString team;
    QString color1;  ///< of the jersey, "#rrggbb"
    QString color2;
    bool operator==(const PodiumStep&) const = default;
};

/// The first three of an online race, in their kits. Soon after they have come, they hold up their prizes.
class PodiumScene : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas_ CONSTANT)
    Q_PROPERTY(LiveStage race MEMBER race_ CONSTANT)
    Q_PROPERTY(QList<PodiumStep> steps MEMBER steps_ NOTIFY changed)
    Q_PROPERTY(Test_Avatar* um1 MEMBER um1 CONSTANT)
    Q_PROPERTY(Test_Avatar* um2 MEMBER um2 CONSTANT)
    Q_PROPERTY(Test_Avatar* um3 MEMBER um3 CONSTANT)
public:
    Test_Avatar* um1 = nullptr;  ///< the winner
    Test_Avatar* um2 = nullptr;
    Test_Avatar* um3 = nullptr;

    void wake() override;
    void start() override;

    Q_INVOKABLE void Back();  ///< to the lobby
    void dress(const PodiumItem& item);

signals:
    void changed();

private:
    Task DownloadData();
    void uncover();
    void LoadLobby();

    Podium* base_ = nullptr;
    LoadingCanvas* loadingCanvas_ = nullptr;
    LiveStage race_;
    QList<PodiumStep> steps_ = QList<PodiumStep>(3);
    bool isLeaving_ = false;
};
