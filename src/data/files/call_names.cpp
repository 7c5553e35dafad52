#include "call_names.h"

#include <QStringList>

namespace {

QStringList& running() {
    thread_local QStringList names;
    return names;
}

}  // namespace

CallName::CallName(QString name) { running().append(std::move(name)); }
CallName::~CallName() { running().removeLast(); }

QString CallName::at(int depth) { return running().value(running().size() - 1 - depth); }
