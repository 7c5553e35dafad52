#include "race_picture.h"

RacePicture::RacePicture(const Course& course, PictureLook look, QObject* parent)
    : QObject(parent), course_(course), look_(std::move(look)) {}

void RacePicture::show(std::vector<PictureRider> riders, float pace) {
    riders_ = std::move(riders);
    pace_ = pace;
}

void RacePicture::follow(int riderCode, bool) { followed_ = riderCode; }
