#pragma once

#include <QString>

/// "T. Abraha", of any record that has a `Name` and a `Surname`.
template <class Rider>
QString shortName(const Rider& rider) {
    return rider.Name.left(1) + ". " + rider.Surname;
}
