#include "boost_option.h"

#include "moc_boost_option.cpp"
