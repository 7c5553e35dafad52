#include "drawings.h"

const std::vector<Drawing>& drawings() {
    static const std::vector<Drawing> all = {
        {"kit", "KitPage", {}},
        {"languages", "WordsPage", {}},
        {"icons", "IconsPage", {}},
        {"kit-controls", "KitControlsPage", {}},
        {"kit-dialogs", "KitDialogsPage", {}},
        {"jerseys", "JerseysPage", {}},
        {"sponsors", "SponsorsPage", {}},
    };
    return all;
}
