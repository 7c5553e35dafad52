/*
 * Swaps an older cover for the new one before keeping that under the shared name, and signals only
 * real changes.
 */
#include "loading_canvas.h"

#include "engine.h"

void LoadingCanvas::wake() {
    if (auto* older = engine().find<LoadingCanvas>(objectName)) older->destroy();
    keep(objectName);
}

void LoadingCanvas::tell(const QString& text, double progress) {
    if (text == text_ && progress == progress_) return;
    text_ = text;
    progress_ = progress;
    emit changed();
}

#include "moc_loading_canvas.cpp"
