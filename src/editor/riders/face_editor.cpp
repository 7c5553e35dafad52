/*
 * Changes a rider's face, a text with one digit for each part, on a copy that the rider's form
 * gets only from `SaveRiderFace`. `EditRiderAppearance` takes the copy from the open rider,
 * `choosePart` sets the place in the text and `UpdateRiderFace` puts another digit there. The
 * portrait is made from the copy, so whatever alters it emits `changed`.
 */
#include "face_editor.h"

#include "editor_control.h"
#include "face_pictures.h"
#include "pictures.h"
#include "rider_body.h"
#include "sqlite_control.h"

#include <numeric>

namespace {

/// The greatest value of the first parts: origin, skin, colour of the hair, hair, beard. Origins begin at 1.
constexpr std::array mostOf = {5, 2, 4, 9, 5};

}  // namespace

QList<int> FaceEditor::options() const {
    // Part 0 gives 1 to 5, part 1 gives 0 to 2, and part 7, which is beyond the table, gives 0 to
    // 9.
    const int first = part_ == 0 ? 1 : 0;
    const int last = part_ < static_cast<int>(mostOf.size()) ? mostOf[part_] : 9;
    QList<int> values(last - first + 1);
    std::iota(values.begin(), values.end(), first);
    return values;
}

void FaceEditor::EditRiderAppearance() {
    originalFace_ = modifiedFace_ = editor_.rider()->currentRider.Face;
    // `originalFace_` keeps the old text, so a drawn face counts as a change.
    if (modifiedFace_.size() != digits)  // he had none
        modifiedFace_ = drawFace(editor_.teams()->avatars.looksOf(editor_.rider()->country()));
    emit changed();
    // The part stays chosen from one rider to the next, so the beard may still be set when a
    // women's world is open.
    choosePart(part_ == beard && editor_.isWomens() ? 3 : part_);
    editor_.ActivateTitle(EditorControl::FaceWindow);
}

void FaceEditor::goOnWith(const QString& face) {
    modifiedFace_ = face;
    emit changed();
}

void FaceEditor::choosePart(int part) {
    // The highest place is 25, which keeps the last digit, at 26, out of reach.
    part_ = std::clamp(part, 0, digits - 2);
    emit partChanged();
}

void FaceEditor::UpdateRiderFace(int value) {
    // The values offered have one digit, so the text keeps its length and the parts behind this
    // one their places.
    if (!options().contains(value)) return;
    modifiedFace_.replace(part_, 1, QString::number(value));
    emit changed();
}

/// Without the cap or the glasses that he may like, which would hide what changes.
QString FaceEditor::shot(const QString& face) const {
    const RiderItem& rider = editor_.rider()->currentRider;
    const TeamItem& team = editor_.teams()->currentFullTeam;
    return faceAddress({.digits = face,
                        .sex = editor_.sex,
                        .age = rider.Age,
                        .kit = {team.Maillot, Pictures::color(team.M1), Pictures::color(team.M2)}});
}

QString FaceEditor::portraitWith(const QString& face, int part, int value) const {
    return shot(QString(face).replace(part, 1, QString::number(value)));
}

void FaceEditor::SaveRiderFace() {
    editor_.rider()->takeFace(modifiedFace_);
    editor_.ActivateTitle(EditorControl::RiderWindow);
}

void FaceEditor::DiscardRiderFace() {
    editor_.leave(isChanged(), [this] { editor_.ActivateTitle(EditorControl::RiderWindow); });
}

#include "moc_face_editor.cpp"
