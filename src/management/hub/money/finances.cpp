#include "finances.h"

#include "moc_finances.cpp"
