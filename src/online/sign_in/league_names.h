#pragma once

#include "name_field.h"

#include <QtQml/qqmlregistration.h>

/// The three letters by which others know a team. What goes from the text doesn't count: "AB-" becomes "AB",
/// which is too short.
class AbbreviationField : public QObject {
    Q_OBJECT
    Q_PROPERTY(TextValue* input READ input CONSTANT)
    Q_PROPERTY(bool isWrong READ isWrong NOTIFY changed)
public:
    AbbreviationField();

    TextValue* input() { return &input_; }
    bool isWrong() const { return isWrong_; }
    void check();
    void begin(const QString& text);  ///< with one that is in use; it stays as it is

signals:
    void changed();

private:
    TextValue input_;
    bool isWrong_ = false;
};

constexpr NameRule playerNameRule{teamNameRule.mostSpaces, teamNameRule.shortest, teamNameRule.longest, true};

/// The names under which a player rides in the league, as a form takes them.
class LeagueNames : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("part of a page's controller")
    Q_PROPERTY(NameField* user READ user CONSTANT)
    Q_PROPERTY(NameField* team READ team CONSTANT)
    Q_PROPERTY(AbbreviationField* abb READ abb CONSTANT)
    Q_PROPERTY(bool areRight READ areRight NOTIFY changed)
public:
    LeagueNames();

    NameField* user() { return &user_; }
    NameField* team() { return &team_; }
    AbbreviationField* abb() { return &abb_; }
    bool areRight() const { return !user_.isWrong() && !team_.isWrong() && !abb_.isWrong(); }

    /// Begins with names that are in use.
    void fill(const QString& user, const QString& team, const QString& abb);

signals:
    void changed();

private:
    QString userName_;
    QString teamName_;
    NameField user_{playerNameRule, userName_};
    NameField team_{teamNameRule, teamName_};
    AbbreviationField abb_;
};
