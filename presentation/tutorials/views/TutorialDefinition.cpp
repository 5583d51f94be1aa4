/*
 * Ties the members of the tutorial assets to the names under which they are stored, and tidies the
 * database after loading. The descriptions nest: the database holds definitions, a definition
 * holds its steps and its persist behaviour, and each type describes just its own members. A
 * member that isn't listed here isn't part of the stored data.
 */
#include "presentation/tutorials/views/TutorialDefinition.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ViewTutorials {

void Describe(TypeDescription<TutorialPersistBehaviour>& type)
{
    type.Value(TutorialPersistBehaviour::Never, "Never")
        .Value(TutorialPersistBehaviour::OnStart, "OnStart")
        .Value(TutorialPersistBehaviour::OnFinish, "OnFinish");
}

void TutorialStep::Describe(TypeDescription<TutorialStep>& type)
{
    type.Stored<&TutorialStep::stepName>("stepName")
        .Stored<&TutorialStep::viewGuid>("viewGuid")
        .Stored<&TutorialStep::viewName>("viewName")
        .Stored<&TutorialStep::tutorialStepContentName>("tutorialStepContentName")
        .Stored<&TutorialStep::tutorialStepContentGuid>("tutorialStepContentGuid")
        .Stored<&TutorialStep::hasDarkOverlay>("hasDarkOverlay");
}

void TutorialDefinition::Describe(TypeDescription<TutorialDefinition>& type)
{
    type.Is<DataAsset>()
        .Stored<&TutorialDefinition::stepsFolderGuid>("stepsFolderGuid")
        .Stored<&TutorialDefinition::steps>("steps")
        .Stored<&TutorialDefinition::persistId>("persistId")
        .Stored<&TutorialDefinition::persistBehaviour>("persistBehaviour")
        .Stored<&TutorialDefinition::tutorialConditionId>("tutorialConditionId")
        .Stored<&TutorialDefinition::tutorialEventsId>("tutorialEventsId")
        .Stored<&TutorialDefinition::tutorialModelId>("tutorialModelId");
}

void TutorialsDatabase::AfterLoad()
{
    // Erasing keeps the order of the remaining entries, which matters because the first tutorial
    // that can start wins. Code that walks the list may then dereference each entry.
    std::erase(tutorialDefinitions, nullptr);
}

void TutorialsDatabase::Describe(TypeDescription<TutorialsDatabase>& type)
{
    type.Is<DataAsset>().Stored<&TutorialsDatabase::tutorialDefinitions>("tutorialDefinitions");
}

} // namespace KorvaneModules::ViewTutorials
