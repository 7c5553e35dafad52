/*
 * Keeps the names of a league form and judges them whenever one changes. Changes of the single
 * fields are passed on as one signal, on which areRight is read anew.
 */
#include "league_names.h"

#include <QRegularExpression>

namespace {
constexpr int abbreviationLength = 3;
}

AbbreviationField::AbbreviationField() {
    input_.onChange([this] { check(); });
}

void AbbreviationField::begin(const QString& text) {
    // Names in use skip the filter of check(); only their length is judged.
    input_.setQuietly(text);
    isWrong_ = text.size() != abbreviationLength;
    emit changed();
}

void AbbreviationField::check() {
    static const QRegularExpression notInWords("[^\\p{L}\\p{M}\\p{Nd}\\p{Pc}]");
    // Set quietly, or the change would call check() again.
    input_.setQuietly(QString(input_.text()).remove(notInWords));
    isWrong_ = input_.text().size() != abbreviationLength;
    emit changed();
}

LeagueNames::LeagueNames() {
    for (NameField* field : {user(), team()})
        connect(field, &NameField::changed, this, &LeagueNames::changed);
    connect(&abb_, &AbbreviationField::changed, this, &LeagueNames::changed);
}

void LeagueNames::fill(const QString& user, const QString& team, const QString& abb) {
    user_.begin(user);
    team_.begin(team);
    abb_.begin(abb);
}

#include "moc_league_names.cpp"
