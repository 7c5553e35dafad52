#pragma once

#include "club_records.h"

#include <QJsonArray>
#include <QJsonObject>

class EditorControl;

/// What the editor's forms can change of a rider or a team.
QJsonArray formFields(RiderItem rider);
QJsonArray formFields(TeamItem team);

/// The open form with what stands in it, to go on with after the game was closed. Empty if nothing there is
/// new.
QJsonObject writtenForm(EditorControl& editor);
/// Opens such a form again, in the world that it was open in. Throws.
void reopenForm(EditorControl& editor, const QJsonObject& form);
