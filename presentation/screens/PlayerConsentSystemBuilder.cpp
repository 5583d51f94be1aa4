/*
 * Collects the questions that the player may have to answer and shows them one at a time, the most
 * urgent first. Other systems add theirs to the registry, which keeps them sorted; the presenter
 * walks through them when `Show` runs. `Build` joins the two.
 */
#include "presentation/screens/PlayerConsentSystemBuilder.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <vector>

namespace KorvaneModules::PlayerConsent {

namespace {

class PlayerConsentRegistry final : public IPlayerConsentRegistry {
public:
    void AddConsent(Ref<IPlayerConsent> consent) override
    {
        consents.push_back(std::move(consent));
        // Highest first, and stable, so that equals keep the order in which they were added:
        // adding priorities 5, 10 and 5 gives 10, then the first 5, then the second.
        std::ranges::stable_sort(consents, std::greater(), [](const auto& each) { return each->GetPriority(); });
    }
    const std::vector<Ref<IPlayerConsent>>& GetConsents() const { return consents; }

private:
    std::vector<Ref<IPlayerConsent>> consents;
};

class PlayerConsentsPresenter final : public IPlayerConsentsPresenter {
public:
    explicit PlayerConsentsPresenter(Ref<PlayerConsentRegistry> playerConsentRegistry)
        : playerConsentRegistry(std::move(playerConsentRegistry))
    {
    }

    Fibers::Routine Show() override
    {
        // A copy, because the loop is suspended while a question is open, and an `AddConsent` in
        // that time would move the elements under it.
        const std::vector<Ref<IPlayerConsent>> consents = playerConsentRegistry->GetConsents();
        for (const Ref<IPlayerConsent>& consent : consents) {
            // Tested only now, not for all in advance, since an earlier answer may have made this
            // question needless.
            if (consent->ShouldShow())
                co_yield consent->Show();
        }
    }

private:
    Ref<PlayerConsentRegistry> playerConsentRegistry;
};

} // namespace

void PlayerConsentSystem::Describe(TypeDescription<PlayerConsentSystem>& type)
{
    type.Is<ISystem>()
        .Gives<&PlayerConsentSystem::playerConsentRegistry>("playerConsentRegistry")
        .Gives<&PlayerConsentSystem::playerConsentsPresenter>("playerConsentsPresenter");
}

Ref<Foundation::ISystem> PlayerConsentSystemBuilder::Build()
{
    const auto registry = MakeRef<PlayerConsentRegistry>();
    auto system = MakeRef<PlayerConsentSystem>();
    // The presenter gets the same registry that is given out here, so it sees what others add
    // after `Build`.
    system->playerConsentRegistry = registry;
    system->playerConsentsPresenter = MakeRef<PlayerConsentsPresenter>(registry);
    return system;
}

void PlayerConsentSystemBuilder::Describe(TypeDescription<PlayerConsentSystemBuilder>& type)
{
    type.Is<ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::PlayerConsent
