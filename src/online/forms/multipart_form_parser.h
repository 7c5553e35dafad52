#pragma once

#include <QByteArray>
#include <QMap>
#include <QString>
#include <QStringConverter>

/// Reads and writes multipart form data, the format of uploads.
class MultipartFormParser {
public:
    /// Holds a `Value`, or the `Bytes` of a file.
    struct Field {
        QString Name;
        QString ContentType;
        QString ContentInfo;
        QString ContentDescription;
        QString ContentTransferEncoding;
        QString Filename;
        QString Value;
        QByteArray Bytes;
    };

    QByteArray Boundary;  ///< as the line between two fields, with its leading "--"

    /// The fields by name; takes over the body's `Boundary`. Throws if a field has no name, the name of
    /// another one, or no end.
    QMap<QString, Field> Parse(const QByteArray& body,
                               QStringConverter::Encoding encoding = QStringConverter::Utf8);
    /// Throws if a name can't be told from what stands around it.
    QByteArray GetMultipartFormData(const QMap<QString, Field>& fields) const;
};
