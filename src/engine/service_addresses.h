#pragma once

#include <QUrl>

class Preferences;

/// Where the game's web service is. The game asks a small file on a fixed host for the service's present
/// host, so that the service can move:
///
///     const auto request = engine().web().get(ServiceAddresses::addressFile(engine().preferences()));
///     co_await answer(request);
///     if (request->succeeded()) path = ServiceAddresses::servicePath(request->body);
namespace ServiceAddresses {

/// The preferences that set the hosts ("host" or "host:port"), and what holds without them.
struct Setting {
    const char* preference;
    const char* otherwise;
};
inline constexpr Setting addressHost{"AddressHost", ""};  ///< has the address file; whoever runs one names it

QUrl addressFile(const Preferences& preferences);
/// What the names of the service's operations are appended to. `host` is the address file's text.
QString servicePath(const QByteArray& host);

}  // namespace ServiceAddresses
