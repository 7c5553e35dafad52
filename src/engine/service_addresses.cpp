#include "service_addresses.h"

#include "preferences.h"

QUrl ServiceAddresses::addressFile(const Preferences& preferences) {
    const QString host = preferences.text(addressHost.preference, addressHost.otherwise);
    return QUrl("https://" + host + "/ConnPNX.txt");
}

QString ServiceAddresses::servicePath(const QByteArray& host) {
    return "https://" + QString::fromUtf8(host.trimmed()) + "/PNX/PNX-Online/Main.svc/";
}
