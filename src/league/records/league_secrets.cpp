#include "league_secrets.h"

#include <QRegularExpression>

QString withoutSecrets(const QString& text) {
    static const QString hidden = QStringLiteral("\\1…");
    // In addresses "Pass=…", in answers "Pass":"…" with or without backslashes, in headers "Cookie: …"
    static const QRegularExpression inAddress(R"(\b((?:Mail|user|Pass|Password|UserID|DBUserID)=)[^&\s"]*)",
                                              QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression inAnswer(
        R"((\\?"(?:Mail|Pass|Password|UserID|DBUserID)\\?"\s*:\s*\\?"?)[^"\\,}]*)",
        QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression cookie(R"(\b((?:Set-)?Cookie:\s*)[^\r\n]*)",
                                           QRegularExpression::CaseInsensitiveOption);
    // Here the owner's number goes by the name of the user's, which is no secret elsewhere.
    static const QRegularExpression account(R"(\b((?:MyUser|GetMyDBs)\?UserCode=)[^&\s"]*)",
                                            QRegularExpression::CaseInsensitiveOption);
    QString shown = text;
    for (const QRegularExpression& secret : {inAddress, inAnswer, cookie, account})
        shown.replace(secret, hidden);
    return shown;
}
