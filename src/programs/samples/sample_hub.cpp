#include "sample_hub.h"

#include "begun_career.h"

QObject* sampleHeadquarters(Engine& engine) { return HubCareer(engine).hub(); }
