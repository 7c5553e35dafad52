#include "hub_renewal.h"

#include "moc_hub_renewal.cpp"
