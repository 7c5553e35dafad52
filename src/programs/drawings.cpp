#include "drawings.h"

const std::vector<Drawing>& drawings() {
    static const std::vector<Drawing> all = {
        {"kit", "KitPage", {}},
        {"languages", "WordsPage", {}},
        {"icons", "IconsPage", {}},
    };
    return all;
}
