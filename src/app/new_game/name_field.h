#pragma once

#include "controls.h"
#include "value_limits.h"

#include <QtQml/qqmlregistration.h>

/// What a typed name may be.
struct NameRule {
    int mostSpaces;
    int shortest;  ///< characters
    int longest;   ///< characters; what the screens have room for
    bool isPersons = false;
};
constexpr NameRule firstNameRule{1, 2, longestPersonName, true};
constexpr NameRule surnameRule{3, 2, longestPersonName, true};
constexpr NameRule teamNameRule{2, 4, longestTeamName};

/// What is stored in the place of a name that failed its check.
constexpr auto invalidName = "-1";

/// A text without punctuation, which ends where it has a space too many. A person's name may have
/// apostrophes, as O'Neill.
QString tidyText(const QString& typed, int mostSpaces, bool isPersons = false);

/// Notes when a text that ends where it has a space too many is typed on: its last word would grow.
class LastWord {
public:
    /// `typed` has just become `name`. Tells whether it is one word too many.
    bool isPassed(const QString& typed, const QString& name, int mostSpaces);
    const QString& full() const { return full_; }  ///< the text before that word; empty if it may grow

private:
    QString full_;
};

/// Whether a text has enough characters, not counting blanks around it. What can't be seen is no name.
bool isLongEnough(const QString& text, int shortest);

/// A team's abbreviation as the game writes it: in capitals, as many letters as were typed.
QString inCapitals(const QString& text);

/// Whether a team can be called so for short: three characters, each to be seen.
bool isTeamAbbreviation(const QString& text);
/// What a team is called for short whose abbreviation nobody has typed: "ELP" for "El Paso".
QString abbreviationOf(QString teamName);

/// The name as the game writes it: a tidy text, each word with a capital, cut at its greatest length.
QString tidyName(const QString& typed, NameRule rule);

/// A field for a name, which is put right while the player types:
///
///     NameField managerName{firstNameRule, selection.newTeamData.managerName};
///     NameInput { field: screen.managerName }
class NameField : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(TextValue* input READ input CONSTANT)
    Q_PROPERTY(QString name READ name NOTIFY changed)
    Q_PROPERTY(bool isWrong READ isWrong NOTIFY changed)
    Q_PROPERTY(bool hasWordTooMany READ hasWordTooMany NOTIFY changed)
    Q_PROPERTY(int longest READ longest CONSTANT)
    Q_PROPERTY(int mostWords READ mostWords NOTIFY changed)
public:
    /// `stored` gets the name, or `invalidName`.
    NameField(NameRule rule, QString& stored);

    TextValue* input() { return &input_; }
    /// What stands there, without the blank that keyboards add behind a word.
    QString name() const { return input_.text().trimmed(); }
    bool isWrong() const { return isWrong_; }
    /// Whether the player goes on after the last word that the name can have: it would grow.
    bool hasWordTooMany() const { return hasWordTooMany_; }
    int longest() const { return rule_.longest; }
    int mostWords() const { return mostSpaces_ + 1; }

    /// Begins with a name that is in use. It stays as it is, and `stored` empty, until the player changes it;
    /// then it may still have as many words.
    void begin(const QString& name);
    /// Runs at every edit; once more before the player goes on. Tells whether the name will do.
    bool check();

signals:
    void changed();

private:
    const NameRule rule_;
    int mostSpaces_;
    QString& stored_;
    TextValue input_;
    LastWord lastWord_;
    bool isWrong_ = false;
    bool hasWordTooMany_ = false;
};
