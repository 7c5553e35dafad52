#include "trained_skill.h"

#include "moc_trained_skill.cpp"
