#include "hand_over.h"

#include "moc_hand_over.cpp"
