#pragma once

#include "economy/inventory/IInventory.h"
#include "engine/ui/TextLabel.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/hud/MainLevelsGameView.h"
#include "tests/support/BootedGame.h"
#include "tests/support/HeardSounds.h"

/// The whole game in a level whose HUD has just slid in. The hole hasn't moved yet.
class LevelWithHud : public BootedGame {
public:
    explicit LevelWithHud(const std::string& levelName, const Engine::TestHost::Options& options = {})
        : BootedGame(options)
    {
        StartAsGuest(levelName);
        WaitForHud();
        Client::Quarlow::GameAudio::Initialize(heard);
    }

    void WaitForHud()
    {
        WaitForLevel();
        host.Run(0.5f);
    }
    static Client::Quarlow::MainLevelsGameView& Hud() { return *Shown<Client::Quarlow::MainLevelsGameView>(); }
    /// By its path in the HUD's safe area.
    static Engine::SceneObject& Part(const std::string& path)
    {
        return *Hud().animateOutPivot->FindDescendant("SafeArea/" + path);
    }
    static std::string TextOf(const std::string& path) { return Part(path).Find<Engine::TextLabel>()->Text(); }

    /// As if they had fallen in, all in one frame.
    void Collect(const std::string& elementId, int count) const
    {
        for (int i = 0; i < count; ++i)
            Level().World().CollectElement(**Level().World().Elements().ActiveElementsById().At(elementId).begin());
    }
    void SetTimeLeft(float seconds) const { Level().Time().Remove(Level().Time().TimeLeftInSeconds() - seconds); }
    void Hold(const std::string& item, int amount) const
    {
        Inventory()->Consume(item, Inventory()->GetAmount(item), "Test");
        Inventory()->Add(item, amount, "Test");
    }

    const Engine::Ref<HeardSounds> heard = Engine::MakeRef<HeardSounds>();
};
