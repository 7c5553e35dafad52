#include "tables_address.h"

#include "failure.h"

#include <QRegularExpression>
#include <QStringList>

namespace {

QString plain(const QString& encoded) {
    return QString::fromUtf8(QByteArray::fromPercentEncoding(encoded.toUtf8()));
}

QString option(const QString& name, QString value) {
    // Qt parts options there.
    if (value.contains(';')) throw Failure("--tables: " + name + " can't have a semicolon in it.");
    return QString(" %1='%2'").arg(name, value.replace('\\', "\\\\").replace('\'', "\\'"));
}

}  // namespace

bool TablesAddress::isFile(const QString& place) {
    static const QRegularExpression address("^[a-z]+:|^\\w+ *=");  // also "host=… dbname=…"
    return !address.match(place).hasMatch();
}

TablesAddress TablesAddress::read(const QString& place) {
    static const QRegularExpression form(
        "^postgres(?:ql)?://(?:([^:@/]*)(?::([^@/]*))?@)?([^/?@]*)(?:/([^?]*))?(?:\\?(.*))?$");
    static const QRegularExpression notEncoded("%(?![0-9A-Fa-f]{2})");
    const QRegularExpressionMatch parts = form.match(place);
    if (!parts.hasMatch() || notEncoded.match(place).hasMatch()) {
        throw Failure(
            "--tables takes a file, or postgresql://USER:PASSWORD@HOST:PORT/DATABASE?sslmode=require and the"
            " like. In a name or password, / is written %2F, @ is %40 and % is %25.");
    }
    TablesAddress address{.user = plain(parts.captured(1)),
                          .password = plain(parts.captured(2)),
                          .database = plain(parts.captured(4))};
    static const QRegularExpression hostAndPort("^(\\[[^]]*\\]|[^:]*)(?::(\\d*))?$");
    QStringList hosts, ports;
    for (const QString& server : parts.captured(3).split(',')) {
        const QRegularExpressionMatch found = hostAndPort.match(server);
        if (!found.hasMatch()) throw Failure("--tables: this is no host and port: " + server);
        QString host = found.captured(1);
        if (host.startsWith('[')) host = host.mid(1, host.size() - 2);  // IPv6
        hosts.append(plain(host));
        ports.append(found.captured(2));
    }
    address.hosts = hosts.join(',');
    if (!ports.join("").isEmpty()) address.options += option("port", ports.join(','));
    for (const QString& setting : parts.captured(5).split('&', Qt::SkipEmptyParts)) {
        const QString name = plain(setting.section('=', 0, 0));
        static const QRegularExpression usual("^[a-z_]+$");
        if (!usual.match(name).hasMatch() || !setting.contains('='))
            throw Failure("--tables: this is no setting: " + setting);
        address.options += option(name, plain(setting.section('=', 1)));
    }
    return address;
}
