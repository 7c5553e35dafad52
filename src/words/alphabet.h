#pragma once

#include "interface_language.h"

#include <QCollator>

/// The order of names in every list: that of the language that the screens are shown in.
inline QCollator alphabet() { return QCollator(InterfaceLanguage::shared().current().locale); }
