/*
 * Declares the check that stands before each start of a tutorial, with its blacklist and the
 * condition that always refuses. Blacklist and disabling condition both keep a definition from
 * running: the first by name through configuration, the second by an id in the definition itself.
 */
#pragma once

#include "presentation/tutorials/views/ITutorialCondition.h"
#include "presentation/tutorials/views/ViewTutorialsConfiguration.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

class ITutorialPersistence;
class ITutorialViewQuery;
class TutorialDefinition;

/// Switches a definition off without taking it out of the database.
class TutorialDisableCondition final : public ITutorialCondition {
public:
    bool CanRun() const override { return false; }
    // Empty, because `CanRun` turns down each definition that has this condition.
    void TutorialIsAboutToRun() override { }

    static void Describe(TypeDescription<TutorialDisableCondition>& type);
};

class ITutorialBlacklistedChecker {
public:
    virtual ~ITutorialBlacklistedChecker() = default;

    virtual bool IsTutorialBlacklisted(const std::string& tutorialName) const = 0;
};

/// Follows the configuration.
class TutorialBlacklistedChecker final : public ITutorialBlacklistedChecker {
public:
    using ConfigGetter = PuzzleGames::Configuration::IConfigGetter<ViewTutorialsConfiguration>;

    TutorialBlacklistedChecker(Configuration::IConfigurationRepository& repository, Ref<ConfigGetter> configGetter);

    bool IsTutorialBlacklisted(const std::string& tutorialName) const override;

private:
    // Replaces the whole list, so names that were dropped from the configuration can run again.
    void ReadBlacklist();

    const Ref<ConfigGetter> configGetter;
    // Declared before `configurationUpdated`, so the list exists by the time an update can call
    // `ReadBlacklist`.
    std::vector<std::string> blacklistedTutorials;
    Subscription configurationUpdated;
};

class ITutorialCanRunChecker {
public:
    virtual ~ITutorialCanRunChecker() = default;

    /// Answers as the method of `ITutorials` does, but doesn't mind another tutorial that is running.
    virtual bool CanRunTutorialDefinition(
        const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const = 0;
};

// Keeps no result between calls: each check asks its collaborators anew, so a completed tutorial
// or a changed blacklist counts from the next check on.
class TutorialCanRunChecker final : public ITutorialCanRunChecker {
public:
    TutorialCanRunChecker(Ref<ITutorialConditionRegistry> tutorialConditionRegistry,
        Ref<ITutorialPersistence> tutorialPersistence, Ref<ITutorialViewQuery> tutorialViewQuery,
        Ref<ITutorialBlacklistedChecker> tutorialBlacklistedChecker);

    // Const, and it doesn't call `TutorialIsAboutToRun` on the condition, so asking doesn't
    // announce a run.
    bool CanRunTutorialDefinition(
        const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const override;

private:
    const Ref<ITutorialConditionRegistry> tutorialConditionRegistry;
    const Ref<ITutorialPersistence> tutorialPersistence;
    const Ref<ITutorialViewQuery> tutorialViewQuery;
    const Ref<ITutorialBlacklistedChecker> tutorialBlacklistedChecker;
};

} // namespace KorvaneModules::ViewTutorials
