#include "league_names.h"

#include <QRegularExpression>

AbbreviationField::AbbreviationField() {
    input_.onChange([this] { check(); });
}

void AbbreviationField::check() {
    constexpr int length = 3;
    static const QRegularExpression notInWords("[^\\p{L}\\p{Mn}\\p{Nd}\\p{Pc}]");
    isWrong_ = input_.text().size() != length;
    input_.setQuietly(QString(input_.text()).remove(notInWords));
    emit changed();
}

LeagueNames::LeagueNames() {
    for (NameField* field : {user(), team()})
        connect(field, &NameField::changed, this, &LeagueNames::changed);
    connect(&abb_, &AbbreviationField::changed, this, &LeagueNames::changed);
}

void LeagueNames::fill(const QString& user, const QString& team, const QString& abb) {
    user_.input()->setQuietly(user);
    team_.input()->setQuietly(team);
    abb_.input()->setQuietly(abb);
    user_.check();
    team_.check();
    abb_.check();
}

#include "moc_league_names.cpp"
