#pragma once

#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "meta/features/winstreak/IWinStreak.h"

namespace Client::WinStreak {

/// For components that show the streak elsewhere than on the root of a view. They need a `LifecycleBroadcaster` beside
/// them.
class IWinStreakWidget {
public:
    virtual ~IWinStreakWidget() = default;
    virtual void Initialize(const Ref<IWinStreak>& winStreak, const Ref<IWinStreakAvailability>& availability) = 0;
};

/// Initialises each of them as it is created.
class WinStreakWidgetHandler final
    : public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<IWinStreakWidget> {
public:
    WinStreakWidgetHandler(Ref<IWinStreak> winStreak, Ref<IWinStreakAvailability> availability)
        : ComponentLifecycleHandler(InitializationTiming::Awake)
        , winStreak(std::move(winStreak))
        , availability(std::move(availability))
    {
    }

    void InitializeComponent(IWinStreakWidget& widget) override { widget.Initialize(winStreak, availability); }

private:
    const Ref<IWinStreak> winStreak;
    const Ref<IWinStreakAvailability> availability;
};

} // namespace Client::WinStreak
