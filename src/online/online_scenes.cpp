#include "online_scenes.h"

#include "moc_online_scenes.cpp"
