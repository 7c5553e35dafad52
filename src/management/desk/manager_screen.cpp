#include "manager_screen.h"

#include "moc_manager_screen.cpp"
