#pragma once

#include "failure.h"
#include "log.h"

#include <QMetaMethod>
#include <QObject>

#include <utility>

/// Writes the exception in flight to the log, behind the name of the operation that it ended.
void logCurrentException(const QString& operation);

/// Runs `work`. An error ends only this piece of work: it is logged under the name that `name()` gives
/// and the game goes on. Returns whether the work ended well.
template <class Name, class Work>
bool guarded(Name&& name, Work&& work) {
    try {
        std::forward<Work>(work)();
        return true;
    } catch (...) {
        logCurrentException(std::forward<Name>(name)());
        return false;
    }
}

/// A `T` whose operations can be called from QML: an error that leaves one is caught here, since Qt
/// would end the program. `Engine::create` makes every component this way. Property setters are called
/// past this guard, so they must not throw; what can fail is an invokable operation.
template <class T>
class Guarded : public T {
public:
    using T::T;

    int qt_metacall(QMetaObject::Call call, int id, void** arguments) override {
        if (call != QMetaObject::InvokeMetaMethod) {
            return T::qt_metacall(call, id, arguments);
        }
        const QMetaObject* meta = this->metaObject();
        int rest = id - meta->methodCount();
        guarded(
            [&] {
                return QString::fromLatin1(meta->className()) + '.' +
                       QString::fromLatin1(meta->method(id).name());
            },
            [&] { rest = T::qt_metacall(call, id, arguments); });
        return rest;
    }
};
