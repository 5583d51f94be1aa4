#pragma once

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneCloud::Api {

/// Each kind of competition has its own enumeration, with these same members.
template <class Outcome> void DescribePresentOutcomes(Engine::TypeDescription<Outcome>& type)
{
    type.Value(Outcome::Unknown, "Unknown")
        .Value(Outcome::NoValidEntry, "NoValidEntry")
        .Value(Outcome::TournamentActive, "TournamentActive")
        .Value(Outcome::Presented, "Presented")
        .Value(Outcome::PreviouslyPresented, "PreviouslyPresented");
}

} // namespace KorvaneModules::KorvaneCloud::Api
