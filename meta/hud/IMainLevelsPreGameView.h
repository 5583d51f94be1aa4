#pragma once

#include "meta/hud/IPreGameBoostersView.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::Quarlow {

/// What comes before a main level: its number, what it pays, and the boosters. It only shows and reports.
class IMainLevelsPreGameView : public IPreGameBoostersView {
public:
    virtual Event<>& OnPlayButtonClicked() = 0;
    virtual Event<>& OnBackButtonClicked() = 0;
    virtual void Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy& levelProxy, int coinReward) = 0;
};

} // namespace Client::Quarlow
