/*
 * Defines three analytics parameters and the system that registers them. The constructor hands
 * each one to analytics, and from then on analytics gets a value by calling GetValue. The session
 * id is pushed in by session events and held, whereas progression and lives are read from their
 * sources at the moment of the call. The static Declaration of each class serves twice, for the
 * base class and as an attribute in Describe, so both show the same name, type and text.
 */
#include "level/session/StatefulParametersSystem.h"

#include "analytics/events/DeclaredStatefulParameter.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"

namespace Client::Quarlow {

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::KorvaneAnalyticsModule::DeclaredStatefulParameter;
using KorvaneModules::KorvaneAnalyticsModule::ParameterValue;
using KorvaneModules::KorvaneAnalyticsModule::ParameterValueType;
using KorvaneModules::KorvaneAnalyticsModule::StatefulParameterDeclaration;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

namespace {

// Holds the id between two events. It has to be registered before a session starts if it is to
// take the id from that start.
class LevelSessionIdStatefulParameter final : public DeclaredStatefulParameter {
public:
    static constexpr StatefulParameterDeclaration Declaration = {
        "LevelSessionId", ParameterValueType::String, "Id of the current Level Session"};

    // Both handlers capture this, so the object must stay at its address while they are
    // subscribed. The end handler clears the id, so the finished session's id isn't reported
    // between sessions.
    explicit LevelSessionIdStatefulParameter(ILevelSessionEvents& events)
        : DeclaredStatefulParameter(Declaration)
        , started(events.SessionStarted().Subscribe(
              [this](const auto& session) { currentSessionId = session->SessionId(); }))
        , ended(events.SessionEnded().Subscribe([this](const auto&) { currentSessionId = std::string(); }))
    {
    }

    ParameterValue GetValue() const override { return currentSessionId; }

private:
    // Declared before the subscriptions: members are built in this order and destroyed in reverse,
    // so the value exists before a handler can write to it and outlives both.
    ParameterValue currentSessionId;
    Subscription started;
    Subscription ended;
};

class UserProgressionStatefulParameter final : public DeclaredStatefulParameter {
public:
    static constexpr StatefulParameterDeclaration Declaration = {
        "UserProgression", ParameterValueType::Int32, "Users' current level progression"};

    explicit UserProgressionStatefulParameter(Ref<ILevelProgressionGetter> progression)
        : DeclaredStatefulParameter(Declaration)
        , progression(std::move(progression))
    {
    }

    /// Asked each time: a restore replaces the entry.
    ParameterValue GetValue() const override { return progression->Get()->MainLevelNumber(); }

private:
    // Keeps the getter and not the entry it returns, so GetValue can't hold on to an entry that
    // has been replaced.
    const Ref<ILevelProgressionGetter> progression;
};

class UserLivesStatefulParameter final : public DeclaredStatefulParameter {
public:
    static constexpr StatefulParameterDeclaration Declaration = {
        "UserLives", ParameterValueType::Int32, "Users' current amount of lives"};

    explicit UserLivesStatefulParameter(Ref<IInventory> inventory)
        : DeclaredStatefulParameter(Declaration)
        , inventory(std::move(inventory))
    {
    }

    // Reads the amount at each call, so nothing here has to be updated when lives are won or lost.
    ParameterValue GetValue() const override { return inventory->GetAmount(Items::LIVES); }

private:
    const Ref<IInventory> inventory;
};

} // namespace

StatefulParametersSystem::StatefulParametersSystem(const Ref<IAnalytics>& analytics,
    const Ref<ILevelSessionEvents>& levelSessionEvents, const Ref<ILevelProgressionGetter>& levelProgressionGetter,
    const Ref<IInventory>& inventory)
{
    // The events are dereferenced here, so levelSessionEvents must not be null. This parameter
    // keeps subscriptions and no Ref to the events, while the two below share ownership of their
    // sources.
    analytics->Register(MakeRef<LevelSessionIdStatefulParameter>(*levelSessionEvents));
    analytics->Register(MakeRef<UserProgressionStatefulParameter>(levelProgressionGetter));
    analytics->Register(MakeRef<UserLivesStatefulParameter>(inventory));
}

void StatefulParametersSystem::Describe(TypeDescription<StatefulParametersSystem>& type)
{
    // Types and names in Built follow the order of the constructor's parameters; change them
    // together.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IAnalytics, ILevelSessionEvents, ILevelProgressionGetter, IInventory>(
            "analytics", "levelSessionEvents", "levelProgressionGetter", "inventory")
        .Attribute(LevelSessionIdStatefulParameter::Declaration)
        .Attribute(UserProgressionStatefulParameter::Declaration)
        .Attribute(UserLivesStatefulParameter::Declaration);
}

} // namespace Client::Quarlow
