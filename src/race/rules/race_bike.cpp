#include "race_bike.h"

namespace {

constexpr SelectedBike ownQualities[] = {
    // kind        mountain  flat  time trial  cobbles  sprint
    /* standard */ {1, 85, 90, 85, 90, 90},
    /* mountain */ {2, 90, 90, 85, 85, 90},
    /* time trial */ {3, 90, 90, 90, 85, 85},
};

}  // namespace

SelectedBike raceBike(const SelectedBike& stored) {
    SelectedBike bike = stored;
    for (const SelectedBike& own : ownQualities) {
        if (own.Code != stored.Code) continue;
        bike.Montana += own.Montana;
        bike.Llano += own.Llano;
        bike.Contra += own.Contra;
        bike.Paves += own.Paves;
        bike.Sprint += own.Sprint;
    }
    return bike;
}
