#include "service_answer.h"

#include "failure.h"

#include <QJsonDocument>

ServiceAnswer::ServiceAnswer(const QString& json) {
    const QJsonDocument document = QJsonDocument::fromJson(json.toUtf8());
    if (!document.isObject()) throw Failure("The service's answer is no record: " + json.left(200));
    record_ = document.object();
}

QString ServiceAnswer::cleaned(QString answer) { return answer.remove('\\').remove("]\"").remove("\"["); }
