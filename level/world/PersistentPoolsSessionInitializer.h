#pragma once

#include "assets/objects/PersistentObjectPoolSystem.h"

namespace Client::Quarlow {

/// This game fills no pool in advance: they grow with the levels that are played.
class PersistentPoolsSessionInitializer final
    : public KorvaneModules::PersistentObjectPooling::IPersistentPoolsSessionInitializer {
public:
    void InitializeGameSession(KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache&) override { }
};

} // namespace Client::Quarlow
