#pragma once

#include "component.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

/// Asks the player now and then to rate the game. A race scene makes it, and counts each finished stage as
/// an occasion.
class CalificarJuego : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The engine makes it.")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(Panel* noProgram READ noProgramPanel CONSTANT)
public:
    static constexpr auto objectName = "Calificar";
    enum Answer { Rate = 1, Dislike = 2, Later = 3 };
    Q_ENUM(Answer)

    Panel CalificarPanel{*this};
    bool isProcessing = false;  ///< the feedback mail is being made

    Panel* panel() { return &CalificarPanel; }
    Panel* noProgramPanel() { return &noProgram_; }  ///< the device can't open what the answer leads to

    void HayQuePreguntar();
    void OpenCalificar();
    Q_INVOKABLE void Calificar(int opcion);

    void wake() override;

private:
    bool isTimeToAsk(int occasions) const;
    Task sendFeedback();
    void tellUnless(bool isOpened);
    void closeNotice() { noProgram_.close(); }

    Panel noProgram_{*this};
};
