#include "call_names.h"

#include <array>

#if __has_include(<execinfo.h>)
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

namespace {

/// "ChangeDay" of "GameDate::ChangeDay(int)"; nothing for templates and the library's own, which only help.
QString plainName(const char* symbol) {
    int failed = 0;
    char* readable = abi::__cxa_demangle(symbol, nullptr, nullptr, &failed);
    const QString name = QString(failed ? symbol : readable).section('(', 0, 0);
    std::free(readable);
    return name.contains('<') || name.startsWith("std::") ? QString() : name.section("::", -1);
}

}  // namespace

QStringList callerNames() {
    std::array<void*, 64> calls{};
    const int count = backtrace(calls.data(), static_cast<int>(calls.size()));
    QStringList names;
    Dl_info here{};
    dladdr(reinterpret_cast<void*>(&callerNames), &here);
    for (int i = 0; i < count; ++i) {
        Dl_info call{};
        // The place after a call may belong to the next function.
        dladdr(static_cast<char*>(calls[i]) - 1, &call);
        const bool isOurs = call.dli_fbase == here.dli_fbase && call.dli_saddr != here.dli_saddr;
        if (isOurs && call.dli_sname) names.append(plainName(call.dli_sname));
    }
    names.removeAll(QString());
    return names;
}

#else
QStringList callerNames() { return {}; }
#endif
