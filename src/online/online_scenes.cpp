/*
 * Hands out the OnlineMemory known by its objectName, or creates it if there is none.
 */
#include "online_scenes.h"

#include "engine.h"

OnlineMemory& OnlineMemory::of(Engine& engine) {
    auto* known = engine.find<OnlineMemory>(objectName);
    return known ? *known : *engine.create<OnlineMemory>();
}

#include "moc_online_scenes.cpp"
