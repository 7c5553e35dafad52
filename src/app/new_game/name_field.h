#pragma once

#include "controls.h"

/// What a typed name may be.
struct NameRule {
    int mostSpaces;
    int shortest;  ///< characters
};
constexpr NameRule firstNameRule{1, 2};
constexpr NameRule surnameRule{0, 2};
constexpr NameRule teamNameRule{2, 4};

/// What is stored in the place of a name that failed its check.
constexpr auto invalidName = "-1";

/// The name as the game writes it: without punctuation, each word with a capital. Of too many spaces one
/// character goes, the last.
QString tidyName(const QString& typed, NameRule rule);

/// A field for a name, which is put right while the player types:
///
///     NameField managerName{firstNameRule, selection.newTeamData.managerName};
///     TextInputBox { control: screen.managerName.input }   and a mark while `isWrong`
class NameField : public QObject {
    Q_OBJECT
    Q_PROPERTY(TextValue* input READ input CONSTANT)
    Q_PROPERTY(bool isWrong READ isWrong NOTIFY changed)
public:
    /// `stored` gets the name, or `invalidName`.
    NameField(NameRule rule, QString& stored);

    TextValue* input() { return &input_; }
    bool isWrong() const { return isWrong_; }

    /// Runs at every edit; once more before the player goes on. Tells whether the name will do.
    bool check();

signals:
    void changed();

private:
    NameRule rule_;
    QString& stored_;
    TextValue input_;
    bool isWrong_ = false;
};
