#pragma once

#include "level/boosters/IRunnableBooster.h"

namespace Client::Quarlow {

/// Base of the boosters that lie in a level and act at once when they are swallowed. Nobody owns or buys them.
class ObjectBoosterBase : public KorvaneModules::Quarlow::IRunnableBooster {
public:
    KorvaneModules::Quarlow::BoosterType Type() const final { return KorvaneModules::Quarlow::BoosterType::Object; }
    const std::string& Id() const final { return id; }
    const std::string& Name() const final { return name; }
    bool IsUnlocked() const final { return true; }
    int Cost() const final { return 0; }
    int PurchaseAmount() const final { return 0; }
    float Duration() const final { return 0.0f; }

protected:
    ObjectBoosterBase(std::string id, std::string name);

private:
    std::string id;
    std::string name;
};

/// Points towards the next size.
class ObjectScoreIncreaser final : public ObjectBoosterBase {
public:
    static constexpr const char* BoosterId = "ObjectScoreIncreaser";
    static constexpr int SCORE_INCREASE_AMOUNT = 30;

    ObjectScoreIncreaser();
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

/// Seconds for the clock.
class ObjectTimeIncreaser final : public ObjectBoosterBase {
public:
    static constexpr const char* BoosterId = "ObjectTimerIncreaser";
    static constexpr float ADDED_SECONDS = 10.0f;

    ObjectTimeIncreaser();
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
