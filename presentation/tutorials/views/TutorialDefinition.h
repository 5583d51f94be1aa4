#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

/// When a tutorial is recorded as completed.
enum class TutorialPersistBehaviour : int32_t { Never = 0, OnStart = 1, OnFinish = 2 };
void Describe(TypeDescription<TutorialPersistBehaviour>& type);

class ITutorialStep {
public:
    virtual ~ITutorialStep() = default;

    virtual const std::string& ViewName() const = 0;
    virtual const std::string& TutorialStepContentName() const = 0;
    virtual const std::string& StepName() const = 0;
    virtual bool HasDarkOverlay() const = 0;
};

struct TutorialStep final : ITutorialStep {
    /// For analytics.
    std::string stepName;
    std::string viewGuid; // for authoring tools
    /// The step runs over a view whose object's name begins with this.
    std::string viewName;
    /// The path of the template that is laid over the view.
    std::string tutorialStepContentName;
    std::string tutorialStepContentGuid; // for authoring tools
    bool hasDarkOverlay = true;

    const std::string& ViewName() const override { return viewName; }
    const std::string& TutorialStepContentName() const override { return tutorialStepContentName; }
    const std::string& StepName() const override { return stepName; }
    bool HasDarkOverlay() const override { return hasDarkOverlay; }

    static void Describe(TypeDescription<TutorialStep>& type);
};

/// One tutorial over views. The blacklist and analytics know it by the name of its file.
class TutorialDefinition final : public Engine::DataAsset {
public:
    /// Tells it from all others in analytics, whatever it is called.
    std::string stepsFolderGuid;
    std::vector<TutorialStep> steps;
    /// Under this its completion is stored.
    std::string persistId;
    TutorialPersistBehaviour persistBehaviour = TutorialPersistBehaviour::Never;
    /// Of an `ITutorialCondition`, or empty.
    std::string tutorialConditionId;
    /// Of an `ITutorialViewEventHandler`, or empty.
    std::string tutorialEventsId;
    /// Of an `ITutorialModel`.
    std::string tutorialModelId;

    static void Describe(TypeDescription<TutorialDefinition>& type);
};

class TutorialsDatabase final : public Engine::DataAsset {
public:
    static constexpr const char* PATH = "TutorialsDatabase";

    /// Of several that could start, the first one does.
    std::vector<Ref<TutorialDefinition>> tutorialDefinitions;

    /// A definition that can't be loaded is left out.
    void AfterLoad() override;

    static void Describe(TypeDescription<TutorialsDatabase>& type);
};

} // namespace KorvaneModules::ViewTutorials
